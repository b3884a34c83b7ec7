/*
 * Keeps a list of callbacks for each event ID and calls them directly when that event is posted.
 * RegisterListener creates an event's list on first use, and RemoveListener drops the entry once
 * its list is empty. PostEvent walks the live list by index, because listeners may register,
 * remove or post while it runs. The free function PostEvent forwards to the current dispatcher.
 */
#include "game/core/events/EventDispatcher.hpp"

#include <algorithm>

REGISTER(EventDispatcher);

namespace {
// Calls one listener. Exceptions pass through, so that PostEvent can log them with the event's name.
struct PostedCall : EventCallback {
    explicit PostedCall(const EventCallback& callback) : EventCallback(callback) {}
    void Run(Component* sender, const std::any& param) const {
        // The calls take their arguments as an array of pointers, in the order of the callback's
        // parameters: first the sender, then the parameter.
        void* const arguments[] = {&sender, const_cast<std::any*>(&param)};
        for (const Call& call : calls.Items()) {
            if (!call.IsAlive()) continue;
            CallDepth deeper;
            call.run(call, arguments);
        }
    }
};
}  // namespace

void EventDispatcher::RegisterListener(EventID eventID, EventCallback callback) {
    if (!callback) return Log::Error("AddListener, event {}, callback = null !!", NameOf(eventID));
    auto& listeners = listenerDictionary[eventID];
    if (!listeners) listeners = std::make_shared<std::vector<EventCallback>>();
    listeners->push_back(std::move(callback));
}

void EventDispatcher::RemoveListener(EventID eventID, const EventCallback& callback) {
    // Compares with an empty callback instead of testing !callback, which is also true when the
    // object is destroyed; such a callback can still be removed.
    if (callback == EventCallback()) return Log::Error("RemoveListener, event {}, callback = null !!", NameOf(eventID));
    auto entry = listenerDictionary.find(eventID);
    if (entry == listenerDictionary.end()) return Log::Warning("RemoveListener, event : {}, no listener found", NameOf(eventID));
    std::vector<EventCallback>& listeners = *entry->second;
    auto found = std::find(listeners.begin(), listeners.end(), callback);
    if (found != listeners.end()) listeners.erase(found);
    if (listeners.empty()) listenerDictionary.erase(entry);
}

void EventDispatcher::PostEvent(Component* sender, EventID eventID, const std::any& param) {
    if (!sender || !sender->Exists()) sender = this;
    auto entry = listenerDictionary.find(eventID);
    if (entry == listenerDictionary.end())
        return Log::Warning("PostEvent, event : {}, no listener for this event", NameOf(eventID));
    std::shared_ptr<std::vector<EventCallback>> listeners = entry->second;  // stays alive when a listener removes the entry
    // The count is taken once, so listeners appended during the post stay beyond the end of the
    // loop.
    for (size_t i = 0, count = listeners->size(); i < count; i++) {
        // The list may have shrunk since count was taken.
        if (i >= listeners->size()) continue;
        // Runs a copy, since a listener that registers another one can make the vector move its
        // elements during the call.
        PostedCall callback((*listeners)[i]);
        try {
            callback.Run(sender, param);
        } catch (const std::exception& exception) {
            Log::Warning("Error when PostEvent : {}, message : {}", NameOf(eventID), exception.what());
            Log::Exception(exception);
        }
    }
}

void EventDispatcher::RemoveRedundancies() {
    for (auto& [eventID, listeners] : listenerDictionary)
        std::erase_if(*listeners, [](const EventCallback& callback) { return !callback; });
    // Runs after the first pass, which may have emptied some lists.
    std::erase_if(listenerDictionary, [](const auto& entry) { return entry.second->empty(); });
}

void PostEvent(Component* sender, EventID eventID, const std::any& param) {
    if (EventDispatcher::Instance()) EventDispatcher::Instance()->PostEvent(sender, eventID, param);
}
