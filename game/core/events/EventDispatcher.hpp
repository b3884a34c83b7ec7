// Events that all parts of the game can send and receive. Listeners are called at once, in the order of their registration.
//     EventDispatcher::Instance()->RegisterListener(EventID::NameChange, {this, &UIAccount::ShowName});
//     PostEvent(this, EventID::StaminaChange, stamina);
// A listener may take (Component* sender, const std::any& parameter) or nothing.
#pragma once
#include <any>

#include "game/core/SceneSingleton.hpp"
#include "game/core/events/EventID.hpp"

using EventCallback = Action<Component*, const std::any&>;

struct COMPONENT_BASE(EventDispatcher, SceneSingleton<EventDispatcher>) {
    // A callback registered twice is called twice.
    void RegisterListener(EventID eventID, EventCallback callback);
    void RemoveListener(EventID eventID, const EventCallback& callback);
    // A listener added during a post is not called by that post. When a listener removes itself or an earlier one, the
    // next one is skipped.
    void PostEvent(Component* sender, EventID eventID, const std::any& param = {});

    void ClearAllListener() { listenerDictionary.clear(); }
    int ListenerCount() const { return int(listenerDictionary.size()); }  // counts events, not callbacks
    void RemoveRedundancies();  // removes the callbacks of destroyed objects, and events without callbacks

private:
    std::map<EventID, std::shared_ptr<std::vector<EventCallback>>> listenerDictionary;  // shared with each running PostEvent
};

// Does nothing without a dispatcher, as in tests and tools.
void PostEvent(Component* sender, EventID eventID, const std::any& param = {});
