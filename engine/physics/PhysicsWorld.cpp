/*
 * Owns the library's world and runs its steps. Step copies components into the world, lets it
 * simulate, copies the results back and only then tells listeners what began or ended. During the
 * simulation, Listener merely has Touch::Count keep count, because the world is locked and
 * callbacks could change it. Touch::Settle later compares the count with what each end has been
 * told. Layers and gravity come from a settings file, read once on first use.
 */
#include "engine/physics/PhysicsWorld.hpp"

#include <algorithm>

#include "engine/core/AtStart.hpp"
#include "engine/core/Data.hpp"
#include "engine/core/World.hpp"

namespace {
struct LayerSettings {
    FIELD(int, number);
    FIELD(std::vector<std::string>, touches);
};
struct PhysicsSettings {
    FIELD(Vector2, gravity);
    using Layers = std::map<std::string, LayerSettings>;
    FIELD(Layers, layers);
};

// For each layer, a mask of the layers it touches. Without the file all masks stay 0, so nothing
// collides.
struct Rules {
    b2Vec2 gravity;
    std::array<uint16_t, 16> masks = {};

    Rules() {
        constexpr const char* file = "Data/Physics.txt";
        PhysicsSettings settings;
        if (!FromContent(file, settings)) Log::Error("{} is missing: nothing will touch", file);
        gravity = ToBox(settings.gravity);
        for (auto& [name, layer] : settings.layers) {
            if (layer.number < 0 || layer.number > 15) Log::Error("{}: {}/number: layers go from 0 to 15", file, name);
            for (const std::string& touched : layer.touches) {
                auto other = settings.layers.find(touched);
                if (other == settings.layers.end()) {
                    Log::Error("{}: {}/touches: there is no layer \"{}\"", file, name, touched);
                    continue;
                }
                // Entered both ways, so it is enough if one layer names the other: if layer 2
                // names layer 5, mask 2 gets bit 32 and mask 5 gets bit 4. Numbers out of range
                // wrap, as 17 to 1, which keeps the index within the array.
                masks[layer.number & 15] |= uint16_t(1 << (other->second.number & 15));
                masks[other->second.number & 15] |= uint16_t(1 << (layer.number & 15));
            }
        }
    }
};
const Rules& GetRules() {
    static const Rules rules;
    return rules;
}

struct Listener : b2ContactListener {
    void BeginContact(b2Contact* contact) override { Touch::Count(*contact, 1); }
    void EndContact(b2Contact* contact) override { Touch::Count(*contact, -1); }
    // Runs before each contact is solved. A driven body would be slowed by friction, so its
    // contacts have none; once neither body is driven, the usual friction of both fixtures
    // returns.
    void PreSolve(b2Contact* contact, const b2Manifold*) override {
        if (PhysicsWorld::IsDriven(*contact->GetFixtureA()) || PhysicsWorld::IsDriven(*contact->GetFixtureB()))
            contact->SetFriction(0);
        else if (contact->GetFriction() == 0) contact->ResetFriction();
    }
};

std::unique_ptr<b2World> world;
}  // namespace

b2Vec2 NoNumbers() {
    Log::Error("physics was given a place or speed that is no number");
    return {0, 0};
}

b2World& PhysicsWorld::Get() {
    // One listener serves all worlds, as Join can discard one and the next call here makes
    // another.
    static Listener listener;
    if (!world) {
        world = std::make_unique<b2World>(GetRules().gravity);
        world->SetAllowSleeping(false);  // a sleeping body that is moved into a trigger would not be detected
        world->SetContactListener(&listener);
    }
    return *world;
}

bool PhysicsWorld::IsDriven(b2Fixture& fixture) {
    // Only Body::Shape sets this pointer. Bodies that colliders made for themselves have none and
    // do not count as driven.
    auto* body = reinterpret_cast<Body*>(fixture.GetBody()->GetUserData().pointer);
    return body && body->isDriven;
}

void PhysicsWorld::Join() {
    // Callers must join before they add themselves to a list: the first one to come finds both
    // empty and starts with a fresh world, without events left from the old one.
    if (!bodies.empty() || !colliders.empty()) return;
    changed.clear();
    world.reset();
}

b2Filter PhysicsWorld::FilterOf(const SceneObject& object) {
    b2Filter filter;
    int layer = object.layer & 15;
    if (layer != object.layer) Log::Error("'{}' stands on layer {}: they go from 0 to 15", object.name, object.layer);
    filter.categoryBits = uint16_t(1 << layer);
    filter.maskBits = GetRules().masks[size_t(layer)];
    return filter;
}

b2Body& PhysicsWorld::MakeBody(const Transform& place, b2BodyType type) {
    b2BodyDef definition;
    definition.type = type;
    definition.position = ToBox(place.origin);
    definition.angle = AngleOf(place);
    return *Get().CreateBody(&definition);
}

// The library aborts on polygons without an area, but objects can shrink to nothing.
std::unique_ptr<b2Shape> PhysicsWorld::MakePolygon(const Transform& place, std::span<const Vector2> corners) {
    b2Vec2 points[b2_maxPolygonVertices];
    int count = 0;
    float area = 0;
    for (Vector2 corner : corners.first(std::min(corners.size(), size_t(b2_maxPolygonVertices)))) {
        b2Vec2 point = ToBox(place * corner);
        // Corners that nearly coincide are dropped, since the library would merge them and might
        // be left with too few.
        if (std::any_of(points, points + count, [&](b2Vec2 known) { return b2Distance(known, point) < b2_linearSlop; })) continue;
        // Sums up triangles from the first corner: a unit square gives 0.5 + 0.5 = 1. Mirrored
        // corners run clockwise and give -1, hence the absolute value below.
        if (count > 1) area += b2Cross(points[count - 1] - points[0], point - points[0]) / 2;
        points[count++] = point;
    }
    // Also true if the area is no number.
    if (!(std::fabs(area) > 1e-4f)) return nullptr;
    auto shape = std::make_unique<b2PolygonShape>();
    shape->Set(points, count);
    return shape;
}

void PhysicsWorld::RefreshNew() {
    // Cheap when nothing is new, so each query can call it. Colliders that already have a body
    // wait for the next step.
    if (!std::exchange(hasNew, false)) return;
    for (Collider* each : colliders)
        if (!each->body) each->Refresh();
}

// ---- the step

void PhysicsWorld::Step() {
    if (colliders.empty() && bodies.empty()) return;
    hasNew = false;
    // Bodies go first: a collider's form is relative to its body, which must already be in place
    // and of the right kind.
    for (Body* body : bodies) body->Push();
    for (Collider* collider : colliders) collider->Refresh();
    // Splits longer steps, as at double game speed, to keep the simulation equally precise.
    int steps = std::max(1, int(std::ceil(Clock::delta / Clock::tickLength - 0.01)));
    // Two ticks at once give 2 steps, while 1.005 ticks still give 1, as the 0.01 absorbs
    // rounding. 8 and 3 are the library's iterations for velocity and position.
    for (int i = 0; i < steps; i++) Get().Step(Clock::delta / float(steps), 8, 3);
    // All results are copied back before any callback runs, so listeners see every body in its new
    // place.
    for (Body* body : bodies) body->Pull();
    // Callbacks can cause further changes, for example by disabling a collider. These go into the
    // emptied list and wait for the next step.
    for (const auto& touch : std::exchange(changed, {})) touch->Settle();
}
AT_START(World::On(World::Physics, PhysicsWorld::Step));

// ---- contacts

static Collider& ColliderOf(b2Fixture& fixture) { return *reinterpret_cast<Collider*>(fixture.GetUserData().pointer); }

// Two colliders share one Touch, however many contacts they have. A unit walking from one edge of
// a chain to the next goes from 1 to 2 and back to 1, so nobody hears of it.
void Touch::Count(b2Contact& contact, int change) {
    Collider& a = ColliderOf(*contact.GetFixtureA());
    Collider& b = ColliderOf(*contact.GetFixtureB());
    // Searches the shorter list, as ground can have many touches.
    Collider& lonelier = a.touches.size() < b.touches.size() ? a : b;
    Collider& other = &lonelier == &a ? b : a;
    std::shared_ptr<Touch> touch;
    for (const auto& each : lonelier.touches)
        if (each->ends[0] == &other || each->ends[1] == &other) touch = each;
    if (!touch) {
        touch = std::make_shared<Touch>();
        touch->ends[0] = a;
        touch->ends[1] = b;
        a.touches.push_back(touch);
        b.touches.push_back(touch);
    }
    touch->contacts += change;
    PhysicsWorld::changed.push_back(std::move(touch));
}

void Touch::Settle() {
    Collider* a = ends[0].Get();
    Collider* b = ends[1].Get();
    if (contacts > 0) {
        // A touch is queued once for each change, so it may come here repeatedly; isTold lets only
        // the first time through.
        if (!a || !b || isTold[0] || isTold[1]) return;
        // Decided on entering, so the exit is reported in the same way even if the setting changes
        // meanwhile.
        isTrigger = a->isTrigger || b->isTrigger;
        for (int end : {0, 1}) {
            if (contacts == 0 || !ends[0] || !ends[1]) return;  // the callback of one side may have ended the contact
            // Set before the callback: if that ends the touch, the nested Settle knows that this
            // end must hear of the exit.
            isTold[end] = true;
            Tell(end, true);
        }
        return;
    }
    // Leaves both lists before anyone is told, so that a new contact made by a callback starts a
    // new Touch.
    for (int end : {0, 1})
        if (Collider* collider = ends[end].Get())
            std::erase_if(collider->touches, [this](const auto& each) { return each.get() == this; });
    for (int end : {0, 1})
        if (std::exchange(isTold[end], false)) Tell(end, false);
}

void Touch::Tell(int end, bool isEnter) {
    Collider& own = *ends[end];
    Collider& other = *ends[1 - end];
    // Copied beforehand, because the collider's own callback may change or remove it.
    Ref<Body> carrier = own.carrier;
    auto tell = [&](Touchable& hearer) {
        if (!hearer.IsActive()) return;
        if (isTrigger) (isEnter ? hearer.OnTriggerEnter : hearer.OnTriggerExit)(other);
        else (isEnter ? hearer.OnCollisionEnter : hearer.OnCollisionExit)(other);
    };
    // The collider hears first, then the Body above it, each only if it is active at that moment.
    tell(own);
    if (carrier) tell(*carrier);
}
