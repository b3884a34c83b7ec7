/*
 * Compares the engine's physics with the bare Box2D library on the same scene. Walkers builds it
 * from scene objects and BareWalkers directly from Box2D bodies, while both take the ground,
 * starting places and speeds from the same functions. The difference between the two results is
 * thus roughly what the engine adds. Shapes, layers and offsets must be kept alike in both
 * classes, or the comparison loses its meaning.
 */
#include <box2d/box2d.h>

#include "bench/Bench.hpp"
#include "engine/core/World.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/physics/CapsuleCollider.hpp"
#include "engine/physics/ChainCollider.hpp"

namespace {
// Gives 401 points from x = -100 to 100, with heights between -0.6 and 0.6.
std::vector<Vector2> Hills() {
    std::vector<Vector2> points;
    for (int i = 0; i <= 400; i++) points.push_back({float(i) * 0.5f - 100, std::sin(float(i) * 0.2f) * 0.6f});
    return points;
}
// Scatters the bodies without chance, so both classes get equal places: body 1 starts at (-33, 3)
// and body 4 at (-62, 6).
Vector2 PlaceOf(int i) { return {float(i * 37 % 140) - 70, 2 + float(i % 8)}; }
// Even and odd bodies walk in opposite directions and all turn every 90 ticks. Body 0 starts with
// -3 and has 3 from tick 90 on.
float SpeedOf(int i, int ticks) { return (ticks / 90 + i) % 2 ? 3.f : -3.f; }

// Bodies that walk over hills. Each has a trigger that detects the other bodies and the ground.
class Walkers {
public:
    explicit Walkers(int count) {
        SceneObject& ground = SceneObject::Make("Ground");
        ground.layer = 10;
        ground.Add<ChainCollider>().points = Hills();
        for (int i = 0; i < count; i++) {
            SceneObject& walker = SceneObject::Make("Walker");
            walker.layer = 12;
            walker.SetPosition(PlaceOf(i));
            bodies.push_back(walker.Add<Body>());
            walker.Add<CapsuleCollider>().offset = {0, 0.8f};
            SceneObject& area = SceneObject::Make("Area", walker);
            area.layer = 13;
            BoxCollider& trigger = area.Add<BoxCollider>();
            trigger.isTrigger = true;
            trigger.offset = {0.8f, 1};
        }
    }
    void Tick() {
        // Sets only the horizontal speed; the vertical one is kept so that gravity and slopes
        // still act.
        for (size_t i = 0; i < bodies.size(); i++) bodies[i]->SetVelocity({SpeedOf(int(i), ticks), bodies[i]->Velocity().y});
        ::Tick();
        ticks++;
    }

private:
    std::vector<Ref<Body>> bodies;
    int ticks = 0;
};

// The bodies of Walkers in the physics library alone, without the engine.
class BareWalkers {
public:
    explicit BareWalkers(int count) {
        b2BodyDef definition;
        std::vector<b2Vec2> points;
        // Inserting at the front reverses the points. Box2D chains collide on one side only, and
        // running from right to left turns that side up.
        for (Vector2 point : Hills()) points.insert(points.begin(), {point.x, point.y});
        b2ChainShape chain;
        // The two extra points lie one unit beyond the ends and tell Box2D how the chain would go
        // on there.
        chain.CreateChain(points.data(), int(points.size()), points.front() + b2Vec2(1, 0), points.back() - b2Vec2(1, 0));
        Add(*world.CreateBody(&definition), chain, 10, 1 << 12 | 1 << 13, false);
        // Box2D allows eight corners in a polygon, so these approximate a capsule 0.8 wide and 1.6
        // high that stands on the body's origin.
        b2Vec2 corners[] = {{-.4f, .23f}, {-.17f, 0},   {.17f, 0},     {.4f, .23f},
                            {.4f, 1.37f}, {.17f, 1.6f}, {-.17f, 1.6f}, {-.4f, 1.37f}};
        b2PolygonShape capsule, area;
        capsule.Set(corners, 8);
        area.SetAsBox(.5f, .5f, {.8f, 1}, 0);
        definition.type = b2_dynamicBody;
        definition.fixedRotation = true;
        definition.allowSleep = false;
        for (int i = 0; i < count; i++) {
            definition.position = {PlaceOf(i).x, PlaceOf(i).y};
            bodies.push_back(world.CreateBody(&definition));
            // Layer 12 is missing from its own mask, so walkers pass through each other and only
            // triggers notice them.
            Add(*bodies.back(), capsule, 12, 1 << 10 | 1 << 13, false);
            Add(*bodies.back(), area, 13, 1 << 10 | 1 << 12, true);
        }
    }
    void Tick() {
        for (size_t i = 0; i < bodies.size(); i++)
            bodies[i]->SetLinearVelocity({SpeedOf(int(i), ticks), bodies[i]->GetLinearVelocity().y});
        world.Step(1 / 60.f, 8, 3);
        ticks++;
    }

private:
    static void Add(b2Body& body, const b2Shape& shape, int layer, int mask, bool isSensor) {
        b2FixtureDef form;
        form.shape = &shape;
        form.density = isSensor ? 0 : 1;
        form.friction = 0.4f;
        form.isSensor = isSensor;
        form.filter.categoryBits = uint16_t(1 << layer);
        form.filter.maskBits = uint16_t(mask);
        // Box2D copies the shape here, so the caller's local shapes may be reused and go out of
        // scope.
        body.CreateFixture(&form);
    }
    b2World world{{0, -35}};
    std::vector<b2Body*> bodies;
    int ticks = 0;
};

template <class T> std::function<void()> Start() {
    auto walkers = std::make_shared<T>(60);
    // Lets the bodies land first. A fall from 9 units at a gravity of 35 takes about 0.7 s, or 43
    // ticks.
    for (int i = 0; i < 120; i++) walkers->Tick();
    return [walkers] { walkers->Tick(); };
}

void BenchPhysics() {
    Measure("physics tick of 60 bodies", 100, [] { return Start<Walkers>(); });
    Measure("the same in the bare library", 100, [] { return Start<BareWalkers>(); });
}
}  // namespace

BENCH(Physics, BenchPhysics);
