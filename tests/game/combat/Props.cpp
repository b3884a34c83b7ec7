/*
 * Checks the smaller objects around a fight: thrown parts, dropped weapons, dissolves, trigger
 * areas, health bars and timed visual components. Most tests write a prop as a short template
 * text, place it in a battlefield, and compare its fields before and after the world has run.
 * Others spawn an enemy and look at what it brings with it. Where callbacks report, they write to
 * static variables that the test resets first.
 */
#include <sstream>

#include "engine/drawing/FrameAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "game/battle/triggers/BoxCollision.hpp"
#include "game/battle/triggers/SphereCollision.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/PlayUnitDisable.hpp"
#include "game/combat/death/DieWeapon.hpp"
#include "game/combat/death/UnitPartDie.hpp"
#include "game/combat/health/HealthBarEffectHellfireTitanus.hpp"
#include "game/combat/health/UIHealthBar.hpp"
#include "game/combat/props/SetProperties.hpp"
#include "game/combat/props/UnitTrailSmoke.hpp"
#include "game/combat/props/lr_lineController.hpp"
#include "game/combat/units/RangeAttack.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "tests/support/Battlefield.hpp"
#include "tests/support/Duel.hpp"

namespace {
// Stores the given text as Test/Prop, next to a plain enemy for the tests that need a unit.
struct PropField : Battlefield {
    explicit PropField(const std::string& prop)
        : Battlefield({{"Test/Prop.txt", prop},
                       {"Enemy/0500_Dummy.txt", "0500_Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any"}}) {}
    // Makes a new copy on each call, so a test has to keep the reference to go on with the same
    // prop.
    SceneObject& Place() { return Templates::Copy(*Templates::Load("Test/Prop")); }
};
}  // namespace

TEST_CASE("a thrown part flies backwards, turns along its flight and stops on the ground") {
    PropField field(
        "Prop + UnitPartSplitEffect effectDuration=4\n"
        "  Part layer=7 + UnitPartDie + Body + CircleCollider radius=0.2 + SkeletonAnimation skeleton=Test/Any");
    DynamicUnit& unit = field.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
    IEffect* effect = GamePlayUtility::GetAndInitEffect("Test/Prop", {.victim = unit});
    UnitPartDie& part = *effect->Object().GetInChildren<UnitPartDie>();
    // Read before the first tick, while the part still has its starting speed.
    CHECK(part.myRigid->Velocity().Length() == doctest::Approx(1.2 * 8));
    World::Run(0.1);
    CHECK(part.Object().Rotation() > 120);
    // The body is pushed back as well as the part. The stop event ends that push at once, while
    // the part flies on past x = -2.
    CHECK(unit.GetVelocity().x < 0);
    unit.OnTriggerAnimation(unit, AnimationEventType::stop);
    CHECK(unit.GetVelocity().x == 0);
    World::Run(1.5);
    CHECK(part.Position().x < -2);
    CHECK(part.myRigid->Velocity().Length() < 0.01f);
}

TEST_CASE("a dropped weapon reports the ground") {
    PropField field("Prop layer=7 position=[0 1] + DieWeapon + Body + CircleCollider radius=0.2");
    static bool hasLanded;
    hasLanded = false;
    // The two runs below bracket the landing: no report at 0.2 s, but one by 0.7 s.
    field.Place().Get<DieWeapon>()->SetData({2, 5}, 3, [] { hasLanded = true; });
    World::Run(0.2);
    CHECK(!hasLanded);
    World::Run(0.5);
    CHECK(hasLanded);
}

TEST_CASE("a prop dissolves in two seconds, with its burst at the marker") {
    PropField field("Prop + PlayUnitDisable + SkeletonAnimation skeleton=Test/Any\n  transformDisableFX position=[1 2]");
    PlayUnitDisable& prop = *field.Place().Get<PlayUnitDisable>();
    prop.ShowFX();
    CHECK(World::Find<FrameAnimation>()->Position() == Vector2(1, 2));
    World::Run(1);
    // Half of the two seconds gives 0.5. At 2.1 s the value must be exactly 1, so it may not run
    // past the end.
    CHECK(prop.skeletonAnimation->dissolve == doctest::Approx(0.5).epsilon(0.02));
    World::Run(1.1);
    CHECK(prop.skeletonAnimation->dissolve == 1);
}

TEST_CASE("the burst of a dissolve appears where the remains lie") {
    struct Case {
        AnimationType animation;
        std::string markers;
        Vector2 place;
    };
    // The enemy stands at (5, 0), the Idle marker is at (2, 1) and others at (1, 1). A bottom half
    // prefers its own marker: die_idle_bottom takes Bot_Idle and gives (6, 1). die_run_bottom
    // finds no marker of its own and falls back to Idle, (7, 1). Without markers the burst is at
    // the enemy itself.
    const Case cases[] = {
        {AnimationType::die, "", {5, 0}},
        {AnimationType::die, "Idle", {7, 1}},
        {AnimationType::die_idle_bottom, "Bot_Idle Idle", {6, 1}},
        {AnimationType::die_run_bottom, "Bot_Idle Idle", {7, 1}},
    };
    for (const Case& each : cases) {
        INFO(NameOf(each.animation), " ", each.markers);
        std::string text = "1000_Goblin + BaseEnemy\n  Model + SkeletonAnimation skeleton=Test/Any";
        std::istringstream markers(each.markers);
        // Each word becomes a child of the enemy through the two spaces of indent. An empty list
        // adds nothing.
        for (std::string marker; markers >> marker;)
            text += fmt::format("\n  Die_Position_{} position=[{} 1]", marker, marker == "Idle" ? 2 : 1);
        Battlefield field({{"Enemy/1000_Goblin.txt", text}});
        // The cast is unchecked and relies on BaseEnemy in the text above.
        auto& enemy = static_cast<BaseEnemy&>(field.Spawn(UnitType::Goblin, TeamType::Enemy, {5, 0}));
        enemy.SetAnimation(each.animation);
        enemy.PlayUnitDisable();
        Vector2 place = World::Find<FrameAnimation>()->Position();
        CHECK((place - each.place).Length() < 0.01f);
    }
}

TEST_CASE("areas report who enters and who leaves") {
    static std::string heard;
    for (std::string name : {"BoxCollision + BoxCollider isTrigger=true", "SphereCollision + CircleCollider isTrigger=true",
                             "RangeAttack + BoxCollider isTrigger=true"}) {
        INFO(name);
        PropField field("Prop layer=14 + " + name);
        heard.clear();
        SceneObject& prop = field.Place();
        // Get yields null for a component the prop lacks, so this chain finds which area is under
        // test. The last branch does not check, so a fourth kind in the list needs a branch of its
        // own.
        if (auto* box = prop.Get<BoxCollision>()) {
            box->OnEnter += [](DynamicUnit&) { heard += "in "; };
            box->OnExit += [](DynamicUnit&) { heard += "out "; };
        } else if (auto* sphere = prop.Get<SphereCollision>()) {
            sphere->OnEnter += [](SceneObject&) { heard += "in "; };
            sphere->OnExit += [](SceneObject&) { heard += "out "; };
        } else prop.Get<RangeAttack>()->OnTrigger += [](DynamicUnit&, Collider&) { heard += "in "; };
        DynamicUnit& unit = field.Spawn(UnitType::Dummy, TeamType::Enemy, {5, 0});
        World::Run(0.1);
        CHECK(heard == "");
        // The unit is put inside and then stays for several ticks. The exact comparison demands a
        // single report for the entry, not one for each tick.
        unit.SetPosition({0, 0});
        World::Run(0.1);
        CHECK(heard == "in ");
        unit.SetPosition({5, 0});
        World::Run(0.1);
        CHECK(heard == (prop.Get<RangeAttack>() ? "in " : "in out "));
    }
}

TEST_CASE("a health bar hides three seconds after a change, unless it has a power gauge") {
    for (bool hasGauge : {false, true}) {
        PropField field("Prop");
        DynamicUnit& unit = field.Spawn(UnitType::Dummy, TeamType::Enemy, {0, 0});
        unit.RemoveHealthBar();
        unit.SpawnHealthBar(
            *Templates::Load<IEffect>(hasGauge ? "Effect/HealthBarEffectHellfireTitanus" : "Effect/HealthBarEffect"));
        HealthBarView& bar = *unit.healthBarFx.As<HealthBarEffect>()->bar;
        CHECK(!bar.IsEnabled());
        // Becoming visible is the change that shows the bar and starts its time. The bar with a
        // gauge must still be there after 3.1 s.
        unit.SetVisible(true);
        CHECK(bar.IsEnabled());
        World::Run(3.1);
        CHECK(bar.IsEnabled() == hasGauge);
    }
}

TEST_CASE("the health bar of an enemy that leaps or hangs stays above its head") {
    for (UnitType type : {UnitType::Hoblin, UnitType::Crawler, UnitType::Spider}) {
        CAPTURE(NameOf(type));
        Duel duel(type);
        DynamicUnit& enemy = duel.Spawn();
        enemy.SetAnimation(AnimationType::skill_0);
        for (int tick = 0; tick < 100; tick++) {
            duel.Tick();
            float above = enemy.healthBarFx->Position().y - enemy.HeadPosition().y;
            // REQUIRE ends the test at the first bad tick instead of reporting up to a hundred.
            // The inner parentheses are needed because doctest cannot take apart an expression
            // with &&.
            REQUIRE((above > -0.4f && above < 1.2f));  // the bar does not follow a nodding head
        }
    }
}

// doctest runs the test case again for each SUBCASE, so no two of these props share a field.
TEST_CASE("small visual components follow their timers") {
    SUBCASE("AutoDisable") {
        PropField field("Prop + AutoDisable timeAutoDisable=1\n  AtOnce + AutoDisable");
        SceneObject& prop = field.Place();
        World::Run(0.9);
        CHECK(prop.IsActive());
        // Without a time the child goes at once, while its parent lasts for 1 s.
        CHECK(!prop.Child(0)->IsActive());
        World::Run(0.2);
        CHECK(!prop.IsActive());
    }
    SUBCASE("UnitTrailSmoke") {
        PropField field("Prop + UnitTrailSmoke + ParticleSystem playsAtOnce=false loop=true");
        UnitTrailSmoke& smoke = *field.Place().Get<UnitTrailSmoke>();
        smoke.Show({3, 0}, 2, 1);
        // Sampled at 0.9, 1.8, 2.7 and 3.6 s: the smoke waits 1 s and then plays for 2 s. The
        // particle system loops, so it does not end by itself.
        for (bool isPlaying : {false, true, true, false}) {
            World::Run(0.9);
            CHECK(smoke.particle->IsPlaying() == isPlaying);
        }
        CHECK(smoke.Position().x == 3);
    }
    SUBCASE("SetProperties") {
        PropField field("Prop + SetProperties rate=4 + ParticleSystem");
        SetProperties& smoke = *field.Place().Get<SetProperties>();
        smoke.ShowSmokeVfx();
        World::Run(0.4);
        // The rate holds at 0.4 s and is back to 0 by 0.6 s.
        CHECK(smoke.ps->rateByDistance == 4);
        World::Run(0.2);
        CHECK(smoke.ps->rateByDistance == 0);
    }
    SUBCASE("globalFloatShader") {
        PropField field("Prop + Image + globalFloatShader names=[grey] speed=0.3");
        Image& image = *field.Place().Get<Image>();
        // The value grows by 0.3 a tick. The step after 0.9 would pass 1, and it restarts at 0
        // rather than at the remainder of 0.2.
        for (double value : {0.3, 0.6, 0.9, 0.0, 0.3}) {
            World::Tick();
            CHECK(image.grey == doctest::Approx(value));
        }
    }
    SUBCASE("DisableOnInvisible") {
        PropField field("Prop + DisableOnInvisible + SkeletonAnimation skeleton=Test/Any");
        SceneObject& prop = field.Place();
        // Goes out of view and back, so the component must keep watching after it has disabled the
        // skeleton's picture.
        for (float x : {0.f, 1000.f, 0.f}) {
            prop.SetPosition({x, 0});
            World::Tick();
            CHECK(prop.Get<SkeletonAnimation>()->IsEnabled() == (x == 0));
        }
    }
    SUBCASE("UIHealthBar") {
        std::string text =
            "Prop + UIHealthBar colorPlayerName=ff0000 colorUnitName=00ff00\n  textLevel + Label\n  textName + Label";
        for (const char* image :
             {"imageHPMain", "imageHPMainFake", "imageHPMainFakeCrit", "imageShieldFoward", "imageShieldBack"})
            text += fmt::format("\n  {} + Image amount=0.5", image);
        PropField field(text);
        UIHealthBar& bar = *field.Place().Get<UIHealthBar>();
        // The last argument picks which of the two trailing images stays behind; the other jumps
        // to the new level. With false, imageHPMainFake keeps its 0.5 and the crit image goes to
        // 0.3. With true, the crit image keeps 0.3 and imageHPMainFake drops to 0.2.
        bar.UpdateHealthProgress(30, 100, false);
        CHECK(bar.imageHPMainFake->amount == 0.5f);
        CHECK(bar.imageHPMainFakeCrit->amount == 0.3f);
        bar.UpdateHealthProgress(20, 100, true);
        CHECK(bar.imageHPMainFake->amount == 0.2f);
        CHECK(bar.imageHPMainFakeCrit->amount == 0.3f);
        // With 0 as the second number there is no ratio to show, so the image keeps its 0.5. When
        // the first number is 0 too, it becomes empty.
        bar.UpdateShieldProgress(5, 0);
        CHECK(bar.imageShieldFoward->amount == 0.5f);
        bar.UpdateShieldProgress(0, 0);
        CHECK(bar.imageShieldFoward->amount == 0);
        bar.SetUnitName("Goblin");
        CHECK(bar.textName->color == bar.colorUnitName);
        SceneObject& parent = SceneObject::Make("Turned");
        parent.SetRotation(30);
        bar.Object().SetParent(parent);
        // The bar turns itself upright during a tick, so the parent's 30 degrees are still to be
        // undone until then.
        World::Tick();
        CHECK(bar.Object().Rotation() == doctest::Approx(0));
    }
    SUBCASE("lr_lineController") {
        PropField field("Prop + LineRenderer + lr_lineController points=[From To]\n  From\n  To position=[2 0]");
        SceneObject& prop = field.Place();
        prop.SetPosition({1, 1});
        World::Tick();
        // The points are world positions: the children at (0, 0) and (2, 0), moved by the prop's
        // (1, 1).
        CHECK(prop.Get<LineRenderer>()->points == std::vector<Vector2>{{1, 1}, {3, 1}});
    }
}
