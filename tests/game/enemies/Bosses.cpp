/*
 * Plays out what happens when damage takes a boss past a health mark: he kneels, a button offers a
 * finisher, and he gets up again or dies. BossFight sets up the hero, the boss and the camera from
 * small text templates. The tests then bring the boss to a chosen share of health, let time run,
 * and read his animation, the button, the camera target or the hero's freedom to move.
 */
#include "engine/input/Input.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/enemies/base/ButtonSpecial.hpp"
#include "game/enemies/base/ParalyzeEnemy.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
// A boss with the Goblin King's body, who is staggered at 70 and 30 percent of his health. He faces Zedivi.
struct BossFight : Battlefield {
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    CameraController& camera = Templates::Copy(*Templates::Load<CameraController>("Test/Camera"));
    DynamicUnit& hero = Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.1f});
    Ref<DynamicUnit> boss;

    BossFight()
        : Battlefield{{"Enemy/2001_Darirav_The_Vicious_Imperator.txt",
                       "2001_Darirav_The_Vicious_Imperator + BossEnemy classType=Boss dieType=Type_2 + AddTargetGroupUnit\n"
                       "  + ParalyzeBoss healthParalyze=[70 30] timeParalyze=2 + CapsuleCollider size=[2.2 3.2]\n"
                       "  Model + SkeletonAnimation skeleton=Units/GoblinKing\n"},
                      {"Test/Camera.txt", "Camera + CameraController\n  near + CameraShot\n  boss active=false + CameraShot"}} {
        BattleStartData::Instance().gameMode = GameMode::Campaign;
        battle.SetEnabled(false);  // the test only needs its member `player`
        battle.player = hero;
        boss = Spawn(UnitType::Darirav_The_Vicious_Imperator, TeamType::Enemy, {5, 0.1f});
        boss->SetCanAI(false);
        // Gives the spawned units three seconds to settle before a test deals the first hit.
        World::Run(3);
    }
    // Deals just enough to leave the given percentage, one percent being 10000 health. From full
    // health HitTo(60) deals 1000000 - 600000 = 400000. The sum works out only if nothing reduces
    // the damage, hence the Pure type.
    void HitTo(float percent) { boss->TakeDamage({boss->Health() - percent * 10000, DamageType::Pure, AttackType::Melee, hero}); }
    bool IsKneeling() const { return boss->Get<ParalyzeEnemy>()->IsParalyze(); }
    static ButtonSpecial* Button() { return SceneObject::Root().GetInChildren<ButtonSpecial>(); }
    // Press and release are queued before the one dispatch, so a call acts as a single tap.
    static void Finish() {
        Input::Push(Key::Finish, true);
        Input::Push(Key::Finish, false);
        Input::Dispatch();
    }
};
}  // namespace

TEST_CASE("a boss breaks whenever a hit takes him through one of his marks") {
    // A mark that has been broken is armed again only by a hit that leaves him above it. In the
    // third case 65 breaks the mark at 70, the healing to 80 changes nothing, the hit to 75 arms
    // the mark, and so 60 breaks it again. In the first case the hit from 75 to 25 passes both
    // marks but staggers him once, and both are then used up.
    struct {
        const char* name;
        // Health in percent after each hit, and whether the hit staggers him; -80: he is healed to 80 %.
        std::vector<std::pair<float, bool>> hits;
    } cases[] = {
        {"two marks at once count once", {{75, false}, {25, true}, {20, false}}},
        {"healing alone does not arm a mark again", {{65, true}, {-80, false}, {60, false}}},
        {"a hit above it does", {{65, true}, {-80, false}, {75, false}, {60, true}}},
    };
    for (auto& each : cases) {
        CAPTURE(each.name);
        BossFight fight;
        for (auto [percent, breaks] : each.hits) {
            // Health is set directly here, so that no hit takes place at the healed value.
            if (percent < 0) fight.boss->SetHealth(-percent * 10000);
            else fight.HitTo(percent);
            CHECK(fight.IsKneeling() == breaks);
            // Six seconds cover the two seconds of timeParalyze and the getting up, with the
            // button left unused.
            World::Run(6);
            CHECK(!fight.IsKneeling());
            CHECK(!fight.Button());
            CHECK(fight.boss->IsAnimation(AnimationType::idle));
        }
    }
}

TEST_CASE("the button on a kneeling boss begins the finisher, and all its strokes land") {
    BossFight fight;
    fight.boss->DoStun(9, &fight.hero);
    fight.HitTo(60);
    // The stagger must end the stun at once. Ending later, the stun would make the kneeling boss get up.
    CHECK(!fight.boss->IsStatus(StatusType::Stun));
    // Even a hard knock-up must not throw him out of his kneeling pose.
    fight.boss->DoKnockByType(fight.hero, KnockoutType::KnockUp_Hard);
    World::Run(1);
    CHECK(fight.boss->IsAnimation(AnimationType::paralyze_loop));
    REQUIRE(fight.Button());
    BossFight::Finish();
    CHECK(!fight.Button());
    CHECK(fight.boss->IsAnimation(AnimationType::paralyze_special_hurt_1));
    World::Run(6);
    // Seven strokes of 100 leave 599300, so a stroke that misses shows up in his health.
    CHECK(fight.boss->Health() == 600000 - 7 * 100);
    CHECK(!fight.IsKneeling());
    CHECK(fight.hero.IsAnimation(AnimationType::idle));
}

TEST_CASE("a boss who dies while he sinks to his knees falls from there, and in the campaign the camera stays on him") {
    // The moment of death picks the animation: 0.4 s after the stagger he dies with paralyze_die,
    // 1.5 s after it with the ordinary die.
    for (auto [time, death] : {std::pair(0.4, AnimationType::paralyze_die), {1.5, AnimationType::die}}) {
        BossFight fight;
        fight.HitTo(60);
        World::Run(time);
        const CameraTarget& second = fight.camera.near->Target(1);
        CHECK(second.object == &fight.boss->Object());
        fight.HitTo(0);
        World::Run(1);
        CHECK(fight.boss->IsAnimation(death));
        CHECK(!fight.Button());
        CHECK(second.object == &fight.boss->Object());
        World::Run(6);
        // The reference turns empty once his object is destroyed, which must happen within these
        // last six seconds but not before the camera check above.
        CHECK(!fight.boss);
    }
}

TEST_CASE("a hero whom a boss holds gets his control back when the boss kneels or dies") {
    // A hit to 60 passes the mark at 70 and makes the boss kneel, a hit to 0 kills him. Both are
    // tried with each pose, because the release must not depend on how the hero is held.
    for (AnimationType pose : {AnimationType::knock_flying, AnimationType::holding})
        for (float percent : {60.f, 0.f}) {
            CAPTURE(percent);
            BossFight fight;
            fight.hero.SetIsHolding(true, {.transformHolding = fight.boss->Object(), .animationType = pose});
            REQUIRE(fight.hero.isHolding);
            fight.HitTo(percent);
            World::Run(0.5);
            CHECK(!fight.hero.isHolding);
            CHECK(fight.hero.CanMove());
        }
}
