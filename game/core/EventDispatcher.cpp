/*
 * Keeps a list of callbacks for each event ID and calls them in list order when that event is
 * posted. Registering the first listener creates an event's entry, and removing the last one
 * erases it, so a missing entry means that nobody listens. Listeners may change these lists while
 * they are being called, so posting looks the list up again for each call.
 */
#include "game/core/EventDispatcher.hpp"

REGISTER(EventDispatcher);

namespace {
// Calls a listener and lets what it throws through, which an Action would log itself: the post knows the event's name.
struct PostedCall : EventCallback {
    explicit PostedCall(const EventCallback& callback) : EventCallback(callback) {}
    void Run(Component* sender, const std::any& param) const {
        // Each element is the address of an argument, so the sender arrives as a pointer to a
        // pointer.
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
    if (callback) listenerDictionary[eventID].push_back(std::move(callback));
    else Log::Error("AddListener, event {}, callback = null !!", NameOf(eventID));
}

void EventDispatcher::RemoveListener(EventID eventID, const EventCallback& callback) {
    if (callback == EventCallback()) return Log::Error("RemoveListener, event {}, callback = null !!", NameOf(eventID));
    auto listeners = listenerDictionary.find(eventID);
    if (listeners == listenerDictionary.end())
        return Log::Warning("RemoveListener, event : {}, no listener found", NameOf(eventID));
    // Only the first equal callback is erased: one that was registered twice needs two removals.
    auto found = std::find(listeners->second.begin(), listeners->second.end(), callback);
    if (found != listeners->second.end()) listeners->second.erase(found);
    if (listeners->second.empty()) listenerDictionary.erase(listeners);
}

void EventDispatcher::PostEvent(Component* sender, EventID eventID, const std::any& param) {
    if (!sender || !sender->Exists()) sender = this;
    auto listeners = listenerDictionary.find(eventID);
    if (listeners == listenerDictionary.end())
        return Log::Warning("PostEvent, event : {}, no listener for this event", NameOf(eventID));
    // The count is fixed before the first call, so listeners that register more listeners for the
    // same event cannot prolong the loop endlessly.
    for (size_t i = 0, count = listeners->second.size(); i < count; i++) {
        listeners = listenerDictionary.find(eventID);  // the last one may have left
        if (listeners == listenerDictionary.end()) return;
        if (i >= listeners->second.size()) continue;
        // Works on a copy, because the listener may remove itself or make the vector reallocate
        // while it runs.
        PostedCall callback(listeners->second[i]);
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
        std::erase_if(listeners, [](const EventCallback& callback) { return !callback; });
    // Emptied entries go in a second pass, since erasing them inside the loop above would
    // invalidate its iterator.
    std::erase_if(listenerDictionary, [](const auto& entry) { return entry.second.empty(); });
}

void PostEvent(Component* sender, EventID eventID, const std::any& param) {
    if (EventDispatcher::Instance()) EventDispatcher::Instance()->PostEvent(sender, eventID, param);
}
