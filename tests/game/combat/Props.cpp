#include "engine/drawing/FrameAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/animation/DieWeapon.hpp"
#include "game/combat/animation/HealthBarEffectHellfireTitanus.hpp"
#include "game/combat/animation/PlayUnitDisable.hpp"
#include "game/combat/animation/UnitPartDie.hpp"
#include "game/combat/props/SetProperties.hpp"
#include "game/combat/props/UnitTrailSmoke.hpp"
#include "game/combat/props/lr_lineController.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
struct PropField : Battlefield {
    explicit PropField(const std::string& prop)
        : Battlefield({{"Test/Prop.txt", prop},
                       {"Enemy/0500_Dummy.txt", "0500_Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any"}}) {}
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
    CHECK(part.myRigid->Velocity().Length() == doctest::Approx(1.2 * 8));
    World::Run(0.1);
    CHECK(part.Object().Rotation() > 120);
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
    CHECK(prop.skeletonAnimation->dissolve == doctest::Approx(0.5).epsilon(0.02));
    World::Run(1.1);
    CHECK(prop.skeletonAnimation->dissolve == 1);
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
        unit.SetVisible(true);
        CHECK(bar.IsEnabled());
        World::Run(3.1);
        CHECK(bar.IsEnabled() == hasGauge);
    }
}

TEST_CASE("small visual components follow their timers") {
    SUBCASE("AutoDisable") {
        PropField field("Prop + AutoDisable timeAutoDisable=1\n  AtOnce + AutoDisable");
        SceneObject& prop = field.Place();
        World::Run(0.9);
        CHECK(prop.IsActive());
        CHECK(!prop.Child(0)->IsActive());
        World::Run(0.2);
        CHECK(!prop.IsActive());
    }
    SUBCASE("UnitTrailSmoke") {
        PropField field("Prop + UnitTrailSmoke + ParticleSystem playsAtOnce=false loop=true");
        UnitTrailSmoke& smoke = *field.Place().Get<UnitTrailSmoke>();
        smoke.Show({3, 0}, 2, 1);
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
        CHECK(smoke.ps->rateByDistance == 4);
        World::Run(0.2);
        CHECK(smoke.ps->rateByDistance == 0);
    }
    SUBCASE("globalFloatShader") {
        PropField field("Prop + Image + globalFloatShader names=[grey] speed=0.3");
        Image& image = *field.Place().Get<Image>();
        for (double value : {0.3, 0.6, 0.9, 0.0, 0.3}) {
            World::Tick();
            CHECK(image.grey == doctest::Approx(value));
        }
    }
    SUBCASE("lr_lineController") {
        PropField field("Prop + LineRenderer + lr_lineController points=[From To]\n  From\n  To position=[2 0]");
        SceneObject& prop = field.Place();
        prop.SetPosition({1, 1});
        World::Tick();
        CHECK(prop.Get<LineRenderer>()->points == std::vector<Vector2>{{1, 1}, {3, 1}});
    }
}
