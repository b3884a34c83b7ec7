/*
 * Tests what the enemies' AI components order, and whether movement and animation follow. Meeting
 * builds a dummy enemy from a line of components, waits until it has settled, and puts it back at
 * its starting place. Each test then adds a hero or obstacles, steps time, and reads the
 * animation, the position or canAI. Where a test gives the enemy direct orders, it first switches
 * canAI off, or the brain could overrule them.
 */
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/ChainCollider.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/enemies/base/BaseEnemy.hpp"
#include "tests/support/Battlefield.hpp"

// A skill that stops the unit's AI while it runs.
struct COMPONENT(TranceSkill, ISkillActive) {
    // Nothing in this class gives the AI back, so whatever ends the skill has to do it.
    void PlaySkill(Vector2 position) override {
        ISkillActive::PlaySkill(position);
        StopAI();
    }
};

namespace {
struct Meeting : Battlefield {
    BaseEnemy& enemy;
    Meeting(const std::string& parts, Vector2 position)
        : Battlefield{{"Enemy/0500_Dummy.txt",
                       "0500_Dummy + " + parts +
                           "\n  Model + SkeletonAnimation skeleton=Test/Any\n"
                           "  Skill0 + TranceSkill id=0 type=skill_1\n"}},
          enemy(*Spawn(UnitType::Dummy, TeamType::Enemy, position).Get<BaseEnemy>()) {
        // Keeps the brain from choosing the skill by itself; the test that needs it calls
        // StartSkill directly.
        enemy.GetSkillActiveID(0)->currentCanSkill = false;
        // The enemy may move while it settles, so it is afterwards stopped, put back and set to
        // idle. Without this the distances in the tests would not hold.
        World::Run(2.5);
        enemy.StopMoveAll();
        enemy.Get<UnitWalls>()->PlaceAt(position);
        enemy.SetAnimation(AnimationType::idle);
    }
};
}  // namespace

TEST_CASE("what brains order") {
    // Ready to attack, the enemy runs at a distant hero and strikes a near one. Not ready, the
    // melee brain steps back or waits, and a rateMoveBack of 1 or 0 takes chance out of that
    // choice. The fast speed is set to 8 below, so the 20 at distance 4 is the melee brain's own
    // doing; DariravBossAI keeps 8 at the same distance.
    struct {
        std::string parts, order;
        float distance;  // distance to the hero; negative: he stands behind the enemy
        bool canAttack;
    } cases[] = {
        {"BaseEnemy + IAINormal", "move_fast 8", 7, true},
        {"BaseEnemy + AIEnemyMelee", "move_fast 8", 7, true},
        {"BaseEnemy + AIEnemyMelee", "move_fast 20", 4, true},
        {"BaseEnemy + AIEnemyMelee", "attack", 0.8f, true},
        {"BaseEnemy + AIEnemyMelee rateMoveBack=1", "move_fast_back", 0.8f, false},
        {"BaseEnemy + AIEnemyMelee rateMoveBack=0", "idle", 0.8f, false},
        {"BaseEnemy + AIEnemyAncientBehemoth + TurnUnit", "turn", -0.8f, false},
        {"BaseEnemy + DariravBossAI", "move_fast 8", 4, true},
    };
    for (auto& each : cases) {
        CAPTURE(each.parts);
        CAPTURE(each.distance);
        Meeting meeting(each.parts, {0, 0.1f});
        BaseEnemy& enemy = meeting.enemy;
        enemy.SetMoveFastSpeed(8);
        enemy.SetFlipCharacter(false);
        meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {each.distance, 0.1f});
        enemy.readyToAttack = each.canAttack;
        std::string order;
        // Idle does not end the wait, since a brain may need some ticks to decide. A row that
        // expects idle therefore runs through all 70 ticks.
        for (int tick = 0; tick < 70 && (order.empty() || order == "idle"); tick++) {
            World::Tick();
            order = NameOf(enemy.AnimationTypeCurrent());
            // The speed is added to forward runs only; move_fast_back begins with the same letters
            // and has to be left out.
            if (order.find("move_fast") == 0 && order != "move_fast_back") order = fmt::format("move_fast {}", enemy.MoveSpeed());
        }
        CHECK(order == each.order);
    }
}

TEST_CASE("who steps back on a slope arrives, and who is kept from it gives up") {
    Meeting meeting("BaseEnemy moveBackSpeedFast=true + IAINormal", {0, 0.1f});
    BaseEnemy& enemy = meeting.enemy;
    SceneObject& slope = SceneObject::Make("Ground");
    slope.tag = "Ground";
    slope.layer = LayerConstants::Ground;
    // The ground rises by 0.25 per metre: its height is 0.5 at x = -2, 1 at x = 0 and 1.75 at x =
    // 3.
    slope.Add<ChainCollider>().points = {{-4, 0}, {4, 2}};
    enemy.unitAI->canAI = false;
    enemy.SetMoveFastSpeed(4);
    enemy.target = meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {1, 1.4f});
    for (float goal : {-2.f, 3.f}) {
        enemy.SetPosition({0, 1.1f});
        World::Run(0.3);
        // The goal keeps the height of the start, which differs from the ground's height at either
        // goal. Arrival must therefore be judged by x, or the enemy would never stop.
        enemy.DoMoveBack(Vector2(goal, enemy.Position().y));
        World::Run(2);
        CHECK(!enemy.unitMovement->IsMoving());
        // Doctest multiplies epsilon by one plus the larger magnitude, so 0.1 allows about 0.3 at
        // x = -2 and 0.4 at x = 3.
        CHECK(enemy.Position().x == doctest::Approx(goal).epsilon(0.1));
        CHECK(!enemy.IsAnimTag(AnimationTagType::move));
    }
    SceneObject& gate = SceneObject::Make("Gate");
    gate.tag = "Obstacle";
    gate.layer = LayerConstants::Obstacle;
    // The gate stands at the origin and covers x from -0.5 to 0.5. The enemy is near x = 3 after
    // the loop, so its new goal of -3 lies beyond the gate.
    gate.Add<BoxCollider>().size = {1, 10};
    enemy.DoMoveBack(Vector2(-3, enemy.Position().y));
    World::Run(3);
    CHECK(!enemy.unitMovement->IsMoving());
    CHECK(enemy.Position().x > 0.5f);
}

TEST_CASE("who is barred from its target waits") {
    Meeting meeting("BaseEnemy + AIEnemyMelee", {0, 0.1f});
    BaseEnemy& enemy = meeting.enemy;
    SceneObject& gate = SceneObject::Make("Gate");
    gate.layer = LayerConstants::Obstacle;
    gate.SetPosition({2, 0});
    gate.Add<BoxCollider>().size = {1, 10};
    enemy.SetMoveFastSpeed(4);
    meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {5, 0.1f});
    World::Run(2.5);
    int running = 0;
    for (int tick = 0; tick < 120; tick++) {
        World::Tick();
        // Each tick is counted, because a brain that keeps trying to run might show the movement
        // for just a few of them.
        running += enemy.IsAnimTag(AnimationTagType::move);
    }
    CHECK(running == 0);
    CHECK(enemy.Position().x == doctest::Approx(1).epsilon(0.3));
    gate.Destroy();
    World::Run(1.5);
    // Being past x = 2, where the gate stood, shows that it takes up the chase again without help.
    CHECK(enemy.Position().x > 2);
}

TEST_CASE("who patrols turns round at walls and crates") {
    Meeting meeting("BaseEnemy + IAINormal", {0, 0.1f});
    for (float x : {-3.f, 3.f}) {
        SceneObject& crates = SceneObject::Make("Crates");
        crates.layer = LayerConstants::Obstacle;
        crates.SetPosition({x, 0});
        crates.Add<BoxCollider>().size = {1, 2};
    }
    float left = 0, right = 0;
    for (int tick = 0; tick < 600; tick++) {
        World::Tick();
        left = std::min(left, meeting.enemy.Position().x);
        right = std::max(right, meeting.enemy.Position().x);
    }
    // The crates' inner faces are at -2.5 and 2.5. Passing 1.5 on both sides proves at least one
    // turn; an enemy stuck at the first crate would fail one check.
    CHECK(left < -1.5f);
    CHECK(right > 1.5f);
}

TEST_CASE("who has lost its target patrols where it last saw it") {
    Meeting meeting("BaseEnemy + IAINormal", {0, 0.1f});
    BaseEnemy& enemy = meeting.enemy;
    enemy.SetDetectRange(8);
    enemy.SetStat(StatType::PatrolRange, 2.5f);  // turns two metres from the middle
    DynamicUnit& hero = meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {7, 0.1f});
    World::Run(2);
    float middle = enemy.Position().x, left = middle, right = middle;
    // It started at 0, so this shows that it followed the hero. A patrol round the starting point
    // would then fail the checks at the end.
    CHECK(middle > 2);
    hero.SetPosition({30, 0.1f});
    for (int tick = 0; tick < 900; tick++) {
        World::Tick();
        left = std::min(left, enemy.Position().x);
        right = std::max(right, enemy.Position().x);
    }
    CHECK(left == doctest::Approx(middle - 2).epsilon(0.1));
    CHECK(right == doctest::Approx(middle + 2).epsilon(0.1));
}

TEST_CASE("who has stopped does not run on the spot") {
    Meeting meeting("BaseEnemy + AIEnemyMelee rateMoveBack=1 sizeMoveBack=6", {0, 0.1f});
    BaseEnemy& enemy = meeting.enemy;
    enemy.unitAI->canAI = false;
    enemy.DoMove({1, 0.1f}, 4);
    World::Run(1);
    CHECK(!enemy.IsAnimTag(AnimationTagType::move));

    // The hero dashes past the enemy while it steps back.
    DynamicUnit& hero = meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {1.8f, 0.1f});
    BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
    battle.SetEnabled(false);
    battle.player = hero;
    enemy.unitAI->canAI = true;
    enemy.readyToAttack = false;
    for (int tick = 0; tick < 120 && !enemy.IsAnimation(AnimationType::move_fast_back); tick++) World::Tick();
    REQUIRE(enemy.IsAnimation(AnimationType::move_fast_back));
    // With the brain off, the one call of UpdateState below must be enough to notice that the hero
    // has changed sides and to end the running animation.
    enemy.unitAI->canAI = false;
    hero.SetPosition(enemy.Position() - Vector2(3, 0));
    enemy.unitAI->UpdateState();
    World::Run(0.1);
    CHECK(!enemy.IsAnimTag(AnimationTagType::move));
}

TEST_CASE("a skill that is cut short gives the brain back") {
    Meeting meeting("BaseEnemy + IAINormal", {0, 0.1f});
    BaseEnemy& enemy = meeting.enemy;
    enemy.StartSkill(*enemy.GetSkillActiveID(0), {});
    CHECK(!enemy.unitAI->canAI);
    enemy.CancelAllSkill();
    CHECK(enemy.unitAI->canAI);
}

TEST_CASE("who hovers is knocked down, and climbs back before it thinks again") {
    Meeting meeting("FlyableEnemy positionAppear=[0 3] + IAINormal", {0, 3});
    BaseEnemy& enemy = meeting.enemy;
    DynamicUnit& hero = meeting.Spawn(UnitType::Zedivi, TeamType::Ally, {-30, 0.1f});
    CHECK(enemy.Position().y == doctest::Approx(3));
    enemy.DoKnockByType(hero, KnockoutType::Knock_Curve_Normal);
    float lowest = 3;
    bool thoughtBelow = false;
    for (int tick = 0; tick < 600; tick++) {
        World::Tick();
        lowest = std::min(lowest, enemy.Position().y);
        // One tick of walking with the AI on below 2.5 is enough to fail the test, so the flag
        // stays set once raised.
        thoughtBelow = thoughtBelow || (enemy.unitAI->canAI && enemy.IsAnimationMove() && enemy.Position().y < 2.5f);
    }
    CHECK(lowest < 0.2f);
    CHECK(!thoughtBelow);
    CHECK(enemy.Position().y == doctest::Approx(3).epsilon(0.02));
    CHECK(enemy.unitAI->canAI);
}
