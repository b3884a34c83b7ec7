/*
 * Posts events to listeners that append their object's name, or the value they receive, to one
 * shared string, so its text shows who was called and in what order. The cases change the list of
 * listeners from inside a call, destroy a listener or let one throw, and then compare the string.
 * They count on it being empty when they begin.
 */
#include <stdexcept>

#include "game/core/events/EventDispatcher.hpp"

#include "tests/support/Support.hpp"

namespace {
std::string& heard = AddNotes();
struct COMPONENT(BusListener, Component) {
    void Hear() { heard += Name(); }
    void Leave() {
        heard += Name();
        // An equal pair of object and method identifies the registration, so no handle has to be
        // kept.
        EventDispatcher::Instance()->RemoveListener(EventID::NewDay, {this, &BusListener::Leave});
    }
    // Takes out both registrations that the test makes for this method, then adds two of Hear,
    // while the bus is still posting.
    void Return() {
        EventCallback own = {this, &BusListener::Return};
        EventDispatcher::Instance()->RemoveListener(EventID::NewDay, own);
        EventDispatcher::Instance()->RemoveListener(EventID::NewDay, own);
        for (int i = 0; i < 2; i++) EventDispatcher::Instance()->RegisterListener(EventID::NewDay, {this, &BusListener::Hear});
    }
    void Fail() { throw std::runtime_error("no panel"); }
    void Read(Component*, const std::any& value) { heard += std::to_string(std::any_cast<int>(value)); }
};
}  // namespace

TEST_CASE("who leaves the bus during a post hides the next one, once") {
    Scene scene;
    EventDispatcher& bus = SceneObject::Make("Bus").Add<EventDispatcher>();
    BusListener *a = &SceneObject::Make("a").Add<BusListener>(), *b = &SceneObject::Make("b").Add<BusListener>(),
                *c = &SceneObject::Make("c").Add<BusListener>();
    bus.RegisterListener(EventID::NewDay, {a, &BusListener::Leave});
    bus.RegisterListener(EventID::NewDay, {b, &BusListener::Hear});
    bus.RegisterListener(EventID::NewDay, {c, &BusListener::Hear});
    PostEvent(a, EventID::NewDay);
    PostEvent(a, EventID::NewDay);
    // In the first post a removes itself, b moves into its place and is passed over, and c is
    // called, which gives "ac". The second post reaches b and c and adds "bc".
    CHECK(heard == "acbc");

    bus.RegisterListener(EventID::ExpChange, {c, &BusListener::Read});
    // Registering the same pair again is not merged, so one post of 4 is read twice and adds "44".
    bus.RegisterListener(EventID::ExpChange, {c, &BusListener::Read});
    PostEvent(a, EventID::ExpChange, 4);
    CHECK(heard == "acbc44");
    // The bus is not told that c goes away, yet the post that follows must not call it.
    c->Object().Destroy();
    PostEvent(a, EventID::ExpChange, 4);
    CHECK(heard == "acbc44");

    CHECK(bus.ListenerCount() == 2);
    bus.RemoveRedundancies();
    CHECK(bus.ListenerCount() == 1);
    PostEvent(a, EventID::NewDay);
    bus.ClearAllListener();
    PostEvent(a, EventID::NewDay);
    CHECK(heard == "acbc44b");
}

TEST_CASE("who joins the bus during a post hears only the next one, also when nobody else is left") {
    Scene scene;
    EventDispatcher& bus = SceneObject::Make("Bus").Add<EventDispatcher>();
    BusListener& a = SceneObject::Make("a").Add<BusListener>();
    bus.RegisterListener(EventID::NewDay, {a, &BusListener::Return});
    bus.RegisterListener(EventID::NewDay, {a, &BusListener::Return});
    PostEvent(&a, EventID::NewDay);
    CHECK(heard == "");
    PostEvent(&a, EventID::NewDay);
    // One "a" for each of the two Hear registrations. Had the second Return still run in the first
    // post, there would be more of them.
    CHECK(heard == "aa");
}

TEST_CASE("a listener that fails is named with its event, and the others still hear of it") {
    Scene scene;
    EventDispatcher& bus = SceneObject::Make("Bus").Add<EventDispatcher>();
    BusListener &a = SceneObject::Make("a").Add<BusListener>(), &b = SceneObject::Make("b").Add<BusListener>();
    bus.RegisterListener(EventID::NewDay, {a, &BusListener::Fail});
    bus.RegisterListener(EventID::NewDay, {b, &BusListener::Hear});
    // Has to exist before the post, so that it catches the error logged there.
    ExpectedLog log;
    PostEvent(nullptr, EventID::NewDay);
    CHECK(heard == "b");
    CHECK(log.Has("Error when PostEvent : NewDay, message : no panel"));
}
