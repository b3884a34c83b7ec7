/*
 * Plays short scenes with units on physics bodies: walking, jumping, dashing, striking, being
 * knocked about, and touching zones and walls. The scenes place units, give an order, let the
 * world run for a measured time and then compare positions, poses, layers or health. The times
 * matter as much as the orders, because a unit must first settle on the ground, and a check made
 * too early or too late would see another phase of the movement.
 */
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "game/battle/map/MapBound.hpp"
#include "game/combat/movement/UnitDash.hpp"
#include "game/combat/units/RangeAttack.hpp"
#include "tests/support/Battlefield.hpp"

namespace {
constexpr const char* fighter = " + DynamicUnit distanceMeleeAttack=1.5\n  Model + SkeletonAnimation skeleton=Test/Any";
// Two templates share one body description, so hero and goblin differ here in name and side, not
// in build.
struct Arena : Battlefield {
    Arena()
        : Battlefield({{"Hero/0000_Zedivi.txt", std::string("0000_Zedivi") + fighter},
                       {"Enemy/1000_Goblin.txt", std::string("1000_Goblin") + fighter}}) {}
    // The base class is built first, so the templates exist when this member spawns its unit. The
    // hero starts half a unit up and needs a moment to land.
    DynamicUnit& hero = Spawn(UnitType::Zedivi, TeamType::Ally, {0, 0.5f});
};
}  // namespace

TEST_CASE("a unit stands, walks, jumps and dashes on its own body") {
    Arena field;
    DynamicUnit& hero = field.hero;
    World::Run(1);
    CHECK(hero.isGrounded);
    CHECK(hero.Position().y == doctest::Approx(0).epsilon(0.03));

    CHECK(hero.DoMove({5, 0}));
    World::Run(0.5);
    // Half the way after half a second means a speed of 5. The tolerance in doctest is epsilon
    // times one plus the larger magnitude, so about 0.35 here.
    CHECK(hero.Position().x == doctest::Approx(2.5).epsilon(0.1));
    World::Run(0.6);
    CHECK(hero.Position().x == doctest::Approx(5).epsilon(0.02));
    CHECK(!hero.IsAnyMoving());

    CHECK(hero.DoJump());
    float height = 0;
    bool wasInAir = false;
    // The peak lies somewhere between take-off and landing, so height and air time are gathered on
    // each tick instead of being read once.
    for (int tick = 0; tick < 90; tick++) {
        World::Tick();
        height = std::max(height, hero.Position().y);
        wasInAir |= !hero.isGrounded;
    }
    CHECK(height > 1.5f);
    CHECK(wasInAir);
    CHECK(hero.isGrounded);
    CHECK(!hero.IsAnyMoving());

    CHECK(hero.DoDash());
    // A dashing unit sits on the Die layer and must be put back on the Unit layer when the dash
    // ends, or it would stay there for later contacts.
    CHECK(hero.GetLayer() == LayerConstants::Die);
    World::Run(0.5);
    CHECK(hero.Position().x == doctest::Approx(5 + hero.distanceDash).epsilon(0.05));
    CHECK(hero.GetLayer() == LayerConstants::Unit);
    CHECK(hero.unitDash->currentStack == 1);  // one charge has come back
}

TEST_CASE("a blow lands when its hit box touches somebody of the other side") {
    Arena field;
    DynamicUnit& near = field.Spawn(UnitType::Goblin, TeamType::Enemy, {1.5f, 0});
    DynamicUnit& friendly = field.Spawn(UnitType::Goblin, TeamType::Ally, {1.5f, 0});
    DynamicUnit& far = field.Spawn(UnitType::Goblin, TeamType::Enemy, {4, 0});
    // This handler is what turns a touch of the hit box into damage. A box that touched the same
    // goblin twice in one swing would therefore show as a different loss of health.
    field.hero.OnHitBoxTrigger += [](DynamicUnit& attacker, DynamicUnit& victim, Collider&) {
        victim.TakeDamage({attacker.Damage(), DamageType::Physic, AttackType::ComboNormal, attacker});
    };
    World::Run(0.5);
    field.hero.target = near;
    CHECK(field.hero.DoAttack());
    World::Run(1);
    CHECK(near.MaxHealth() - near.Health() == 100);
    CHECK(friendly.Health() == friendly.MaxHealth());
    CHECK(far.Health() == far.MaxHealth());
}

TEST_CASE("a knock takes a unit from its feet and puts it back on them") {
    struct Case {
        KnockoutType type;
        const char* before;
        // Units that start in the air are spawned at height 3, the others on the ground. The same
        // kind of knock can give other poses there: Hit shows get_hurt on the ground and nothing
        // but idle in the air.
        bool isInAir;
        std::string poses;  // the unit's poses in their order
    };
    const Case cases[] = {
        {KnockoutType::Hit, "idle", false, "get_hurt idle"},
        {KnockoutType::Hit, "idle", true, "idle"},
        {KnockoutType::KnockBack_Hard, "idle", false, "get_hurt idle"},
        {KnockoutType::KnockBack_Normal, "idle", true, "knock_up knock_landing sleep stand_up idle"},
        {KnockoutType::KnockUp_Normal, "move", false, "knock_up knock_landing sleep stand_up idle"},
        {KnockoutType::Knock_Curve_Hard, "idle", false, "knock_flying knock_landing sleep stand_up idle"},
        {KnockoutType::KnockUp_Hard, "skill", false, "skill idle"},
        {KnockoutType::KnockUp_Hard, "paralyze_loop", false, "paralyze_loop idle"},
    };
    for (const Case& each : cases) {
        INFO(NameOf(each.type), " ", each.before);
        Arena field;
        DynamicUnit& unit = field.Spawn(UnitType::Goblin, TeamType::Enemy, {1, each.isInAir ? 3.f : 0.f});
        unit.SetAnimation(Parse<AnimationType>(each.before).value());
        unit.DoKnockByType(field.hero, each.type);
        std::string poses, last;
        for (int tick = 0; tick < 600; tick++) {
            // A pose is written down when it differs from the one before, so many ticks of
            // get_hurt followed by idle give "get_hurt idle". The pose is read before the tick,
            // which catches the one set by the knock itself.
            if (std::string now = NameOf(unit.AnimationTypeCurrent()); now != last)
                poses += (poses.empty() ? "" : " ") + (last = now);
            World::Tick();
        }
        CHECK(poses == each.poses);
        CHECK(!unit.isKnocking);
        CHECK(unit.ControlAvailable());
        CHECK(unit.isGrounded);
    }
}

TEST_CASE("a heavy enemy that was lifted acts again after its landing") {
    Arena field;
    DynamicUnit& giant = field.Spawn(UnitType::Hellfire_Titanus, TeamType::Enemy, {1, 0.1f});
    // Without its AI the giant cannot act by itself, so a change of control comes from the knock.
    giant.SetCanAI(false);
    World::Run(2);
    giant.DoKnock(field.hero, KnockoutType::Knock_Curve_Normal, 30, 60);
    // If the knock did not take control away, the last check would prove nothing, so the test ends
    // here.
    REQUIRE(!giant.ControlAvailable());
    World::Run(3);
    CHECK(giant.ControlAvailable());
}

TEST_CASE("a zone reports who enters it, until it is switched off") {
    Arena field;
    SceneObject& zone = SceneObject::Make("Zone");
    zone.layer = LayerConstants::TriggerMap;
    zone.SetPosition({5, 0});
    zone.Add<BoxCollider>().isTrigger = true;
    // The handler captures nothing and reaches the counter because it is static. It is set to zero
    // by hand, since a static value outlives one run of the test.
    static int entries;
    entries = 0;
    zone.Add<RangeAttack>().OnTrigger += [](DynamicUnit&, Collider&) { entries++; };
    // Steps into the zone and out again, with time for the physics to notice both. It returns the
    // running total, so a second visit gives 2 and not 1.
    auto visit = [&] {
        for (float x : {5.f, 0.f}) {
            field.hero.SetPosition({x, 0});
            World::Run(0.1);
        }
        return entries;
    };
    CHECK(visit() == 1);
    CHECK(visit() == 2);
    // Being active again does not bring the reports back: the third visit leaves the total at 2.
    zone.SetActive(false);
    zone.SetActive(true);
    CHECK(visit() == 2);
}

TEST_CASE("who leaves one of two colliders of a wall still touches it") {
    Arena field;
    SceneObject& wall = SceneObject::Make("Wall");
    // The wall stands far from the hero, so that no real contact adds to the ones reported by hand
    // below.
    wall.SetPosition({50, 0});
    Collider& side = wall.Add<BoxCollider>();
    wall.Add<MapBound>().boundType = MapBoundType::Pivod;
    Body& body = *field.hero.myRigid;
    // The same collider is entered twice and left once. Contacts must be counted, not merely
    // remembered: 2 - 1 leaves one, so the wall still blocks the way to the right until the second
    // exit.
    body.OnCollisionEnter(side);
    body.OnCollisionEnter(side);
    body.OnCollisionExit(side);
    CHECK(field.hero.IsColliderMapBound());
    CHECK(!field.hero.CanMoveRight());
    body.OnCollisionExit(side);
    CHECK(!field.hero.IsColliderMapBound());
}

TEST_CASE("a flyer falls when it is knocked, but not out of a skill or when it is rooted") {
    for (std::string state : {"idle", "skill", "rooted"}) {
        INFO(state);
        Battlefield field(
            {{"Enemy/1000_Goblin.txt", "1000_Goblin + FlyableEnemy\n  Model + SkeletonAnimation skeleton=Test/Any"}});
        DynamicUnit& flyer = field.Spawn(UnitType::Goblin, TeamType::Enemy, {0, 2.5f});
        World::Run(1.5);
        flyer.SetAnimation(state == "skill" ? AnimationType::skill : AnimationType::idle);
        flyer.SetStatus(StatusType::Rooted, state == "rooted");
        flyer.DoKnock(flyer, KnockoutType::Knock_Curve_Normal, 1, 1);
        World::Run(0.6);
        // Both sides are conditions: an idle flyer must be below height 1 by now, while one in a
        // skill or rooted must still be at 1 or above.
        CHECK((flyer.Position().y < 1) == (state == "idle"));
    }
}
