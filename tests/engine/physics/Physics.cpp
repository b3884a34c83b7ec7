/*
 * Runs the physics tick by tick in small scenes and checks who is told of a contact, where bodies
 * end up and what casts and overlaps find. `Make` and `MakeUnit` build colliders, and `Hear`
 * attaches an `Ear` that writes contacts into the shared string `heard`. `Take` returns and
 * empties that string, so the order of ticks and calls to `Take` is part of what a test states.
 * The expected numbers rest on 60 ticks to a second. `Chaos` reacts to contacts by changing the
 * objects at random, for the last test.
 */
#include "engine/physics/Physics.hpp"

#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/ChainCollider.hpp"
#include "engine/physics/CircleCollider.hpp"
#include "engine/physics/NavigationAgent.hpp"
#include "tests/support/Support.hpp"

namespace {
// Values for `SceneObject::layer`. The casts take a mask instead, made by shifting 1 by such a
// number.
constexpr int obstacle = 9, ground = 10, unit = 12, attack = 13, zone = 14, die = 15;
std::string& heard = AddNotes();
// Each call starts the notes afresh, so a check compares just what was told since the call before
// it, and asking twice gives an empty string the second time.
std::string Take() { return std::exchange(heard, {}); }

// Records what its collider or body touches: +Name for a trigger, ++Name for a solid contact.
struct COMPONENT_BASE(Ear, Component) {
    bool endsOther = false;
    // Works for a single collider as well as for a body, which reports the contacts of its
    // colliders.
    void Listen(Touchable& to) {
        to.OnTriggerEnter += {this, [](Ear& self, Collider& other) { self.Hear("+", other); }};
        to.OnTriggerExit += {this, [](Ear& self, Collider& other) { self.Hear("-", other); }};
        to.OnCollisionEnter += {this, [](Ear& self, Collider& other) { self.Hear("++", other); }};
        to.OnCollisionExit += {this, [](Ear& self, Collider& other) { self.Hear("--", other); }};
    }
    void Hear(const char* what, Collider& other) {
        heard += what + other.Name() + " ";
        // Destroys the other object while its contact is still being reported; its name is
        // therefore written down first.
        if (endsOther) other.Object().Destroy();
    }
};

// Answers any contact with one random change to its own object or the other one, in the midst of
// the report. A change may hit the very colliders, bodies or listeners that are involved.
struct COMPONENT_BASE(Chaos, Component) {
    void Listen(Touchable& to) {
        for (auto* each : {&to.OnTriggerEnter, &to.OnTriggerExit, &to.OnCollisionEnter, &to.OnCollisionExit})
            *each += {this, &Chaos::Act};
    }
    void Act(Collider& other) {
        SceneObject& target = Random::Below(2) ? Object() : other.Object();
        // Can be null, since not every object has a body; case 5 adds one of a random kind then,
        // and otherwise destroys the one there is.
        Body* body = target.Get<Body>();
        switch (Random::Below(9)) {
            case 0: return target.Destroy();
            case 1: return target.SetActive(false);
            case 2: return other.SetEnabled(false);
            case 3: return target.SetPosition({Random::Between(-3, 3), Random::Between(-3, 3)});
            // Gives a layer from 9 to 15, the range of the constants above.
            case 4: target.layer = 9 + Random::Below(7); return;
            case 5: return body ? body->Destroy() : void(target.Add<Body>().kind = BodyKind(Random::Below(3)));
            // The width may be negative, which mirrors the object, and the height is 0 in half of
            // the cases, which leaves it flat.
            case 6: return target.SetLocalScale({Random::Between(-1, 1), float(Random::Below(2))});
            case 7: return target.SetParent(*SceneObject::Root().Child(0));
            case 8: other.isTrigger = !other.isTrigger;
        }
    }
};

template <class T = BoxCollider>
T& Make(const char* name, int layer, Vector2 position, bool isTrigger = false, SceneObject& parent = SceneObject::Root()) {
    SceneObject& object = SceneObject::Make(name, parent);
    object.layer = layer;
    object.SetPosition(position);
    T& collider = object.Add<T>();
    collider.isTrigger = isTrigger;
    return collider;
}
CapsuleCollider& MakeUnit(const char* name, Vector2 position) {
    CapsuleCollider& collider = Make<CapsuleCollider>(name, unit, position);
    // Lifts the capsule so that the object's position is at its feet: a unit standing on a floor
    // at 0 has y near 0.
    collider.offset = {0, 0.8f};
    // Without gravity a unit stays where it is put; tests about falling set the scale themselves.
    collider.Object().Add<Body>().gravityScale = 0;
    return collider;
}
Collider& Hear(Collider& collider) {
    collider.Object().Add<Ear>().Listen(collider);
    return collider;
}
void Tick(int count = 1) {
    while (count--) World::Tick();
}
}  // namespace

TEST_CASE("a trigger notices whatever its layer touches, whatever carries it") {
    Scene scene;
    for (bool hasBody : {false, true}) {
        for (BodyKind kind : {BodyKind::Dynamic, BodyKind::Kinematic, BodyKind::Static}) {
            // The kind matters only if there is a body, so the case without one runs once. That
            // makes four rounds.
            if (!hasBody && kind != BodyKind::Dynamic) continue;
            Collider& blow = Hear(Make("Blow", attack, {0, 0}, true));
            if (hasBody) {
                Body& body = blow.Object().Add<Body>();
                body.kind = kind;
                body.gravityScale = 0;
            }
            Make("Wall", obstacle, {0.9f, 0});
            Make("Flag", obstacle, {0, 0.9f}, true);
            Make<ChainCollider>("Floor", ground, {0, -0.4f}).points = {{-5, 0}, {0, 0}, {5, 0}};
            MakeUnit("Near", {-0.8f, 0});
            MakeUnit("Far", {-3, 0});
            Make("Other", attack, {0, 0}, true);
            Tick();
            std::string all = Take();
            for (const char* name : {"+Wall ", "+Flag ", "+Floor ", "+Near "})
                CHECK_MESSAGE(all.find(name) != std::string::npos, name);
            // "+Wall ", "+Flag " and "+Near " have 6 characters each and "+Floor " has 7, together
            // 25. So nothing was told twice, and neither "Far" nor "Other", which shares the layer
            // of the blow, was noticed.
            CHECK(all.size() == 25);
            Tick(100);
            CHECK(Take() == "");
            World::Clear();
            // Clearing the world may end contacts that are still noted, so the notes are emptied
            // after it, before the next round.
            Take();
        }
    }
}

TEST_CASE("every enter has its exit") {
    Scene scene;
    Collider& blow = Hear(Make("Blow", attack, {0, 0}, true));
    Collider& victim = MakeUnit("Victim", {0, 0});
    Body& body = *victim.Get<Body>();
    Tick();
    CHECK(Take() == "+Victim ");

    struct Case {
        const char* name;
        void (*leave)(Collider& blow, Collider& victim);
        void (*comeBack)(Collider& blow, Collider& victim);
        // True if the exit is told within the call that ends the contact, false if it comes with
        // the next tick.
        bool isAtOnce;
    };
    // All cases use the same pair, so each must restore the contact for the next. The last shrinks
    // the trigger to nothing and brings it back mirrored, with a width of -2, which has to touch
    // like any other.
    for (const Case& each :
         std::initializer_list<Case>{{"layer", [](auto&, auto& victim) { victim.Object().layer = die; },
                                      [](auto&, auto& victim) { victim.Object().layer = unit; }, false},
                                     {"teleport", [](auto&, auto& victim) { victim.SetPosition({9, 9}); },
                                      [](auto&, auto& victim) { victim.SetPosition({0.1f, 0}); }, false},
                                     {"trigger moved", [](auto& blow, auto&) { blow.SetPosition({9, 9}); },
                                      [](auto& blow, auto&) { blow.SetPosition({0, 0}); }, false},
                                     {"object", [](auto&, auto& victim) { victim.SetActive(false); },
                                      [](auto&, auto& victim) { victim.SetActive(true); }, true},
                                     {"collider", [](auto&, auto& victim) { victim.SetEnabled(false); },
                                      [](auto&, auto& victim) { victim.SetEnabled(true); }, true},
                                     {"size", [](auto& blow, auto&) { blow.Object().SetLocalScale({0, 0}); },
                                      [](auto& blow, auto&) { blow.Object().SetLocalScale({-2, 1}); }, false}}) {
        CAPTURE(each.name);
        each.leave(blow, victim);
        if (each.isAtOnce) CHECK(Take() == "-Victim ");
        Tick();
        // `Take` has already removed an exit that was told at once, so nothing may follow in the
        // tick; otherwise the exit is due now.
        CHECK(Take() == (each.isAtOnce ? "" : "-Victim "));
        each.comeBack(blow, victim);
        Tick();
        CHECK(Take() == "+Victim ");
    }
    // Rebuilding a collider or body during a contact reports nothing.
    static_cast<BoxCollider&>(blow).size = {2, 2};
    body.SetEnabled(false);
    Tick(2);
    body.SetEnabled(true);
    body.kind = BodyKind::Kinematic;
    Tick(2);
    CHECK(Take() == "");
    // Switching the object off and on within a tick reports a new contact.
    blow.SetActive(false);
    blow.SetActive(true);
    Tick();
    // No exit comes before the enter, because here the listening object itself was off, unlike the
    // victim in the cases above.
    CHECK(Take() == "+Victim ");
    victim.Object().Destroy();
    CHECK(Take() == "-Victim ");
}

TEST_CASE("what ends while a touch is told is no news to the others") {
    Scene scene;
    // Both zones hold the victim, and whichever hears of it first destroys it. That one gets the
    // enter and the exit; the other, which had not been told yet, must get neither.
    for (const char* name : {"A", "B"}) Hear(Make(name, zone, {0, 0}, true)).Get<Ear>()->endsOther = true;
    MakeUnit("Victim", {0, 0});
    Tick(2);
    CHECK(Take() == "+Victim -Victim ");
}

TEST_CASE("a body hears of all its colliders, also of those below it") {
    Scene scene;
    CapsuleCollider& own = MakeUnit("Unit", {0, 0});
    own.Object().Add<Ear>().Listen(*own.Get<Body>());
    // Has no body of its own, so its contacts belong to the unit's body above it. The unit's
    // capsule is too far from the wall to touch it itself.
    Collider& feeler = Make("Feeler", unit, {2, 0}, true, own.Object());
    Make("Wall", obstacle, {2, 0});
    Tick();
    CHECK(Take() == "+Wall ");
    feeler.SetActive(false);
    CHECK(Take() == "-Wall ");
}

TEST_CASE("bodies fall, land, walk and are pushed") {
    Scene scene;
    Make<ChainCollider>("Floor", ground, {0, 0}).points = {{-9, 0}, {-1, 0}, {3, 0}, {9, 0}};
    Make("Wall", obstacle, {4, 1});
    CapsuleCollider& collider = MakeUnit("Unit", {0, 0.5f});
    Hear(collider);
    Body& body = *collider.Get<Body>();
    Tick(30);
    CHECK(body.Position() == Vector2(0, 0.5f));
    body.gravityScale = 0.5f;
    Tick(6);
    // Six ticks are 0.1 seconds, so the fall reaches 35 * 0.5 * 0.1 = 1.75 downwards.
    CHECK(body.Velocity().y == doctest::Approx(-35 * 0.5 * 0.1));
    Tick(60);
    CHECK(Take() == "++Floor ");
    CHECK(std::fabs(body.Position().y) < 0.02f);
    for (int i = 0; i < 60; i++) {
        // Keeps the vertical speed as it is, so that walking does not cancel gravity.
        body.SetVelocity({2, body.Velocity().y});
        Tick();
    }
    CHECK(body.Position().x == doctest::Approx(2).epsilon(0.01));
    CHECK(Take() == "");
    for (int i = 0; i < 60; i++) {
        body.SetVelocity({2, body.Velocity().y});
        Tick();
    }
    // The wall's left side is at 4 - 0.5 = 3.5, and the unit's half width of 0.4 stops it at 3.1,
    // short of the 4 it would reach freely.
    CHECK(body.Position().x == doctest::Approx(3.1).epsilon(0.01));
    // The unit has passed the corner of the floor at x = 3 on its way. Going from one piece of a
    // chain to the next is no new contact, so only the wall is noted.
    CHECK(Take() == "++Wall ");
    body.mass = 4;
    body.SetVelocity({});
    body.AddImpulse({-8, 20});
    // An impulse is divided by the mass: -8 / 4 = -2 and 20 / 4 = 5.
    CHECK(body.Velocity() == Vector2(-2, 5));
    Clock::scale = 0.5;
    Tick();
    // At half speed a tick covers 1/120 second, so the unit moves by 2 / 120.
    CHECK(body.Position().x == doctest::Approx(3.1 - 2.0 / 120).epsilon(0.01));
    Tick(2);
    CHECK(Take() == "--Wall --Floor ");
    // The scale is shared by everything that runs on the clock, so it is put back before the
    // remaining ticks.
    Clock::scale = 1;
    Tick(60);
    body.SetVelocity({});
    body.AddImpulse({-8, 0});
    Tick(60);
    // The push starts the unit at -2 and nothing drives it afterwards; it has to come to a full
    // stop within a second.
    CHECK(body.Velocity().x == 0);
}

TEST_CASE("numbers that are none do not end the game") {
    Scene scene;
    ExpectedLog log;
    float none = std::nanf("");
    Body& body = *MakeUnit("Unit", {0, 0}).Get<Body>();
    Collider& wall = Make("Wall", obstacle, {5, 0});
    Tick();
    // Puts the value into another entry at each step: speed, position, scale, rotation and the
    // arguments of a cast. The object must still be at exactly (0, 0) at the end, so such values
    // may not be taken over.
    for (int step = 0; step < 5; step++) {
        if (step == 0) body.SetVelocity({none, 0});
        if (step == 1) body.SetPosition({none, 0});
        if (step == 2) wall.Object().SetLocalScale({none, 1});
        if (step == 3) body.Object().SetLocalRotation(none);
        if (step == 4) Physics::Cast({none, 0}, {none, 1}, none, -1, 0.1f);
        Tick(2);
    }
    CHECK(log.Has("no number"));
    CHECK(body.Position() == Vector2(0, 0));
}

TEST_CASE("a platform goes where its parent goes, and lifts who stands on it") {
    Scene scene;
    Collider& carriage = MakeUnit("Carriage", {0, 5});
    Collider& platform = Make("Platform", obstacle, {0, 0}, false, carriage.Object());
    platform.Object().Add<Body>().kind = BodyKind::Kinematic;
    Collider& rider = MakeUnit("Rider", {0, 0.5f});
    rider.Get<Body>()->gravityScale = 1;
    for (int i = 0; i < 60; i++) {
        // Set anew before each tick, so the carriage keeps rising at 1 a second and the platform
        // below it has to gain 1 in 60 ticks, with the rider 0.5 above its centre.
        carriage.Get<Body>()->SetVelocity({0, 1});
        Tick();
    }
    CHECK(platform.Position().y == doctest::Approx(1));
    CHECK(rider.Position().y == doctest::Approx(1.5).epsilon(0.02));
}

TEST_CASE("what turns freely shows it, also below a mirrored object") {
    Scene scene;
    for (float side : {1.f, -1.f}) {
        SceneObject& facing = SceneObject::Make("Facing");
        facing.SetLocalScale({side, 1});
        Collider& piece = Make("Piece", unit, {3, 0}, false, facing);
        Body& body = piece.Object().Add<Body>();
        body.gravityScale = 0;
        body.freezeRotation = false;
        body.angularVelocity = 90;
        body.SetVelocity({1, 0});
        float before = piece.Object().Rotation();
        Tick(30);
        CHECK(piece.Position().x == doctest::Approx(3.5));
        // Half a second at 90 degrees a second is 45. `std::remainder` brings the difference near
        // 0 even if the two angles are a full turn apart.
        CHECK(std::remainder(piece.Object().Rotation() - before - 45, 360) == doctest::Approx(0).epsilon(0.01));
        facing.Destroy();
    }
}

TEST_CASE("an agent walks straight to its goal and stays there") {
    Scene scene;
    NavigationAgent& agent = SceneObject::Make("Agent").Add<NavigationAgent>();
    agent.speed = 6;
    agent.stoppingDistance = 0.5f;
    agent.SetDestination({3, 4});
    Tick(10);
    // The goal is 5 away, and ten ticks at speed 6 cover 1.
    CHECK(agent.RemainingDistance() == doctest::Approx(4));
    agent.isStopped = true;
    Tick(10);
    CHECK(agent.RemainingDistance() == doctest::Approx(4));
    agent.isStopped = false;
    Tick(60);
    CHECK_FALSE(agent.HasPath());
    // The agent halts 0.5 before the goal, after 4.5 of 5 units, so y is 4 * 0.9 = 3.6.
    CHECK(agent.Position().y == doctest::Approx(3.6));
}

TEST_CASE("rays and discs meet solid things in their order") {
    Scene scene;
    // Created before "First" although it is farther away, so the hits must be sorted by distance
    // and not by creation.
    Make("Second", obstacle, {5, 0});
    Make("First", obstacle, {3, 0});
    // Is nearer and on a layer of the mask, yet no cast below may report it, since casts pass
    // through triggers. "Unit" is solid but left out by the mask.
    Make("Trigger", obstacle, {2, 0}, true);
    Make("Unit", unit, {1, 0});
    Make<ChainCollider>("Floor", ground, {0, -2}).points = {{-9, 0}, {0, 0}, {9, 0}};
    Make("Thin", obstacle, {0, 20}).Object().SetLocalScale({0.01f, 1});
    constexpr int walls = 1 << obstacle;

    std::vector<RayHit> hits = Physics::CastAll({0, 0}, {1, 0}, 100, walls);
    REQUIRE(hits.size() == 2);
    CHECK(hits[0].collider->Name() == "First");
    CHECK(hits[0].distance == doctest::Approx(2.5));
    CHECK(hits[0].point.x == doctest::Approx(2.5));
    CHECK(hits[0].normal.x == doctest::Approx(-1));
    CHECK(hits[1].collider->Name() == "Second");
    CHECK(Physics::Cast({0, 0}, {1, 0}, 100, walls).collider == hits[0].collider);
    // The near side of "First" is 2.5 away, so a length of 2.4 just misses it.
    CHECK_FALSE(Physics::Cast({0, 0}, {1, 0}, 2.4f, walls));
    CHECK(Physics::Cast({0, 5}, {0, -1}, 100, 1 << ground).distance == doctest::Approx(7));

    // Starts inside the box, which gives a distance of 0 and the start itself as the point.
    RayHit inside = Physics::Cast({3, 0.2f}, {0, 2}, 1, walls);
    CHECK(inside.collider->Name() == "First");
    CHECK(inside.distance == 0);
    CHECK(inside.point == Vector2(3, 0.2f));

    CHECK_FALSE(Physics::Cast({0, 0.8f}, {1, 0}, 100, walls));
    RayHit grazing = Physics::Cast({0, 0.8f}, {1, 0}, 100, walls, 0.5f);
    CHECK(grazing.collider->Name() == "First");
    // The disc runs 0.3 above the box's top at 0.5 and touches its corner when the centre is
    // sqrt(0.5² - 0.3²) = 0.4 before it, that is at 2.1.
    CHECK(grazing.distance == doctest::Approx(2.5 - 0.4).epsilon(0.01));
    // The box is just 0.01 wide, far less than the way of the disc, and still must not be skipped.
    CHECK(Physics::Cast({-1, 20}, {1, 0}, 2, walls, 0.2f).collider->Name() == "Thin");

    // "First" ends at 3.5, which is 0.4 away, and "Second" begins at 4.5, which is 0.6 away, so a
    // radius of 0.5 reaches one of them.
    CHECK(Physics::Overlap({3.9f, 0}, 0.5f, walls).Count() == 1);
    Refs<Collider> both = Physics::Overlap({4.2f, 0}, 1, walls);
    CHECK(both.Count() == 2);
    CHECK(both[0].Name() == "Second");
    // The floor is a line at y = -2: 0.3 away here, within the radius, and 0.5 away in the next
    // check, beyond it.
    CHECK(Physics::Overlap({0, -1.7f}, 0.4f, 1 << ground).Count() == 1);
    CHECK(Physics::Overlap({0, -1.5f}, 0.4f, 1 << ground).IsEmpty());
    CHECK(Physics::Overlap({3, 0}, 0, walls).Count() == 1);
}

TEST_CASE("the same battle runs the same again") {
    std::string first;
    for (int run = 0; run < 2; run++) {
        Scene scene;
        // Drops notes that the end of the previous scene may have left, which would otherwise make
        // the runs differ.
        Take();
        Make<ChainCollider>("Floor", ground, {0, 0}).points = {{-90, 0}, {-30, 2}, {0, 0}, {30, 3}, {90, 0}};
        Refs<Body> bodies;
        for (int i = 0; i < 40; i++) {
            // Nothing here seeds the random numbers, so the second run can match only if the new
            // Scene starts them afresh too.
            Collider& collider = Hear(MakeUnit("U", {Random::Between(-60, 60), 6}));
            collider.Get<Body>()->gravityScale = 1;
            bodies.Add(*collider.Get<Body>());
        }
        for (int tick = 0; tick < 200; tick++) {
            // Drives all units to the right for 45 ticks and to the left for the next 45, so that
            // they keep meeting the slopes and each other.
            for (Body& body : bodies) body.SetVelocity({tick % 90 < 45 ? 3.f : -3.f, body.Velocity().y});
            // Adds a blow at every seventh tick, 29 in all, and lets each one destroy itself after
            // 0.05 seconds, so colliders come and go during the battle.
            if (tick % 7 == 0)
                Hear(Make<CircleCollider>("Blow", attack, {Random::Between(-60, 60), 2}, true)).Invoke(&Component::Destroy, 0.05);
            Tick();
        }
        std::string now = Take();
        // `{}` writes a float with as many digits as it takes to read the same value back, so even
        // the smallest deviation changes the text.
        for (Body& body : bodies) now += fmt::format("{} {} ", body.Position().x, body.Position().y);
        if (run == 0) first = now;
        else CHECK(now == first);
        // Makes sure that something has happened, as two nearly empty texts would be equal as
        // well.
        CHECK(now.size() > 900);
    }
}

TEST_CASE("touched things may do anything to each other") {
    Scene scene;
    // Has no checks: the test passes if 2000 ticks of such changes end without a crash.
    for (int tick = 0; tick < 2000; tick++) {
        Vector2 place{Random::Between(-3, 3), Random::Between(-3, 3)};
        auto add = [&](Collider& collider) { collider.Object().Add<Chaos>().Listen(collider); };
        // Odd ticks add a unit with a body, even ones a circle that is a trigger in two cases out
        // of three and solid otherwise.
        if (tick % 2) add(MakeUnit("Unit", place));
        else add(Make<CircleCollider>("Blow", attack, place, Random::Below(3) > 0));
        if (tick % 50 == 0) add(Make("Wall", obstacle, place));
        // Keeps the number of objects near 60, so that the contacts, and the time they take, do
        // not grow with each tick.
        if (SceneObject::Root().Children().size() > 60) SceneObject::Root().Child(Random::Below(60))->Destroy();
        Tick();
    }
}
