/*
 * Sends a unit across level ground with the different movement drivers and checks where it ends
 * and what its end callback is told. A wall to the right cuts some of the ways short, and the
 * helpers that skills use to look for a place are measured against the same wall. The checks
 * compare rounded text or allow a small tolerance, since the last physics step rarely falls on the
 * exact spot.
 */
#include "engine/physics/BoxCollider.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
constexpr const char* driverFighter =
    " + DynamicUnit + CapsuleCollider size=[0.8 1.8]\n  Model + SkeletonAnimation skeleton=Test/Any";

// Level ground with a unit at 0 and a wall at 4.
struct Yard : Battlefield {
    Yard() : Battlefield({{"Hero/0000_Zedivi.txt", std::string("0000_Zedivi") + driverFighter}}) {
        SceneObject& wall = SceneObject::Make("Wall");
        wall.tag = "Obstacle";
        wall.layer = LayerConstants::Obstacle;
        // The wall is 1 wide and 10 high, so around this middle it reaches from x 4 to 5 and from
        // y 0 to 10, with nothing to slip through beneath it.
        wall.SetPosition({4.5f, 5});
        wall.Add<BoxCollider>().size = {1, 10};
        World::Run(0.5);
    }
    // Member initializers run before the constructor's body, so the unit is there when the body
    // lets the world run, and has settled before a test begins.
    DynamicUnit& unit = Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0});
};
// The small addition keeps a height just below zero from printing as "-0.0": -0.0004 becomes
// 0.0006 and reads "0.0". It is far too small to change the other rounded heights.
std::string Text(Vector2 place) { return fmt::format("{:.1f} {:.1f}", place.x, place.y + 0.001f); }
}  // namespace

TEST_CASE("each way to move ends once, and tells whether it got there") {
    struct Case {
        std::string way;
        void (*move)(DynamicUnit&, const MoveComplete&);
        // Holds the x where the move ended and whether it got there, or nothing if the callback is
        // not called.
        std::string end;
    };
    const Case cases[] = {
        {"walk", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMove({2, 0}, end); }, "2.0 there"},
        {"walk, stopped",
         [](DynamicUnit& unit, const MoveComplete& end) {
             unit.DoMove({2, 0}, end);
             World::Run(0.2);
             // Stopping twice must report once, because the first stop has already used up the
             // callback.
             unit.StopMoveAll();
             unit.StopMoveAll();
         },
         "0.9 stopped"},
        {"walk, replaced",
         [](DynamicUnit& unit, const MoveComplete& end) {
             // The second order takes the place of the first, whose callback is dropped without a
             // word, so this row expects an empty text.
             unit.DoMove({9, 0}, end);
             unit.DoMove({1, 0});
         },
         ""},
        {"leap", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveJump({1, 2}, 12, end); }, "3.2 there"},
        {"skill", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveSkill({2, 1}, 10, end); }, "2.0 there"},
        {"skill into the wall", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveSkill({9, 1}, 10, end); },
         "3.0 stopped"},
        {"curve into the wall",
         [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveSkillCurve({9, 1}, 1, end, {0, 1}, {0, 1}); }, "2.8 there"},
        {"flight", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveSkillPhysic({2, 2}, 10, end); }, "2.0 there"},
        {"flight into the wall", [](DynamicUnit& unit, const MoveComplete& end) { unit.DoMoveSkillPhysic({9, 2}, 10, end); },
         "3.6 stopped"},
    };
    for (const Case& each : cases) {
        INFO(each.way);
        // Static, so that the callback below can reach it without a capture, and therefore emptied
        // for every case.
        static std::string ended;
        ended.clear();
        Yard yard;
        each.move(yard.unit, [](Vector2 place, bool isComplete) {
            // Appends instead of assigning, so a move that ended twice would leave both reports in
            // the text and fail the comparison.
            ended += fmt::format("{:.1f} {}", place.x, isComplete ? "there" : "stopped");
        });
        World::Run(2);
        CHECK(ended == each.end);
        CHECK(!yard.unit.IsAnyMoving());
    }
}

TEST_CASE("the end of one move may begin the next") {
    Yard yard;
    // The second order is given from within the end of the first. A driver that cleared its state
    // after calling back would wipe out the new move, and the unit would stay at 1.
    yard.unit.DoMove({1, 0}, {yard.unit, [](DynamicUnit& unit) { unit.DoMove({3, 0}); }});
    World::Run(1.5);
    CHECK(Text(yard.unit.Position()) == "3.0 0.0");
}

TEST_CASE("dashes come back one by one") {
    Yard yard;
    UnitDash& dash = *yard.unit.unitDash;
    CHECK(dash.currentStack == 1);
    dash.SetData(1);
    // One charge a second for 5 seconds would make six of the first one, but the store stops at
    // three.
    World::Run(5);
    CHECK(dash.currentStack == 3);
    yard.unit.DoDash();
    World::Run(0.5);
    // The used charge is still missing after 0.5 seconds and back after 1.1, which fits the wait
    // of one second.
    CHECK(dash.currentStack == 2);
    World::Run(0.6);
    CHECK(dash.currentStack == 3);
}

TEST_CASE("walls end the ways that skills look for") {
    Yard yard;
    DynamicUnit& unit = yard.unit;
    using Utility = GamePlayUtility;
    CHECK(Text(Utility::GetPositionGround(unit)) == "0.0 0.0");
    CHECK(Text(Utility::CheckCollisionObstacleAndGround(unit, {3.5f, 2})) == "3.5 2.0");
    // The goal lies inside the wall, so the way ends at 3.5, half a unit before its face at 4. The
    // goal of the line before is exactly there and stays as it is.
    CHECK(Text(Utility::CheckCollisionObstacleAndGround(unit, {5, 2})) == "3.5 2.0");
    CHECK(Text(Utility::GetEndPosition(unit, {1, 0}, 3)) == "3.0 1.0");
    CHECK(Text(Utility::GetEndPosition(unit, {1, 0}, 8)) == "3.5 2.0");
    CHECK(Text(Utility::GetEndPosition(unit, {-1, 0}, 8)) == "-8.0 1.0");
    CHECK(Text(Utility::GetPositionTeleport(unit, 6)) == "-5.0 0.0");
    // Coming from 0 to a target at 10 with a range of 3, the place is 7.1 and not 7: a tenth
    // inside the range, so that rounding cannot leave the attacker just out of reach.
    CHECK(Text(Utility::CalculateAttackPosition({}, {10, 0}, 3)) == "7.1 0.0");

    // The unit is 0.8 wide, so at 3.59 its edge is at 3.99, a hundredth before the wall. A width
    // of 0.8 does not touch it, while 1.2 reaches to 4.19.
    unit.SetPosition({3.59f, 0});
    CHECK(!Utility::IsCollisionObstacleAndGround(unit, 0.8f));
    CHECK(Utility::IsCollisionObstacleAndGround(unit, 1.2f));
}

TEST_CASE("the other walking drivers") {
    struct Case {
        std::string driver;
        Vector2 goal;
        double time;
        float x;
    };
    const Case cases[] = {
        {" + HeroMovement", {30, 40}, 0.2, 0.55f},
        {" + UnitNavMovement + NavigationAgent", {2, 0}, 1, 2},
    };
    for (const Case& each : cases) {
        INFO(each.driver);
        Battlefield field({{"Hero/0000_Zedivi.txt", "0000_Zedivi" + each.driver + driverFighter}});
        DynamicUnit& unit = field.Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0});
        World::Run(0.2);
        unit.DoMove(each.goal);
        World::Run(each.time);
        CHECK(unit.Position().x == doctest::Approx(each.x).epsilon(0.04));
        // A unit whose expected x is not its goal must still be on its way. The first row stops
        // looking after 0.2 seconds, the second has arrived.
        CHECK(unit.IsAnyMoving() == (each.x != each.goal.x));
    }
}

TEST_CASE("a unit walks into the range of a skill after its delay") {
    Yard yard;
    yard.unit.target = yard.Spawn(UnitType::Zedivi, TeamType::Enemy, {-10, 0});
    yard.unit.DoMoveToTargetToSkill(7, 0.5f);
    World::Run(0.4);
    CHECK(!yard.unit.IsAnyMoving());
    World::Run(1);
    // The target is at -10 and the range is 7, so -3 would do. The unit goes a tenth further, as
    // the attack position above does.
    CHECK(Text(yard.unit.Position()) == "-3.1 0.0");
}
