// News for the whole application, by number. Listeners are called at once, in the order in which they registered.
//     EventDispatcher::Instance()->RegisterListener(EventID::NewDay, {this, &MenuSceneManager::HandleOnNewDay});
//     PostEvent(this, EventID::StaminaChange, stamina);
// A listener may take (Component* sender, const std::any& parameter) or nothing.
#pragma once
#include <any>

#include "game/core/SceneSingleton.hpp"
#include "game/core/events/EventID.hpp"

using EventCallback = Action<Component*, const std::any&>;

struct COMPONENT_BASE(EventDispatcher, SceneSingleton<EventDispatcher>) {
    // Registering twice means being called twice.
    void RegisterListener(EventID eventID, EventCallback callback);
    void RemoveListener(EventID eventID, const EventCallback& callback);
    // A listener that joins during a post is not called by it. One that leaves during a post draws the later ones forward, so
    // that the one just behind it is passed over.
    void PostEvent(Component* sender, EventID eventID, const std::any& param = {});

    void ClearAllListener() { listenerDictionary.clear(); }
    int ListenerCount() const { return int(listenerDictionary.size()); }  // counts events, not callbacks
    void RemoveRedundancies();  // drops the callbacks of destroyed objects, and events left without any

private:
    std::map<EventID, std::shared_ptr<std::vector<EventCallback>>> listenerDictionary;  // shared with the posts that walk it
};

// Nothing happens where there is no dispatcher, as in a test or a tool.
void PostEvent(Component* sender, EventID eventID, const std::any& param = {});
