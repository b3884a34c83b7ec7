#pragma once
#include "game/core/Singleton.hpp"

enum class EventOnlineType : int;

// Which of the timed events are open, by remote configuration.
class EventService : public Singleton<EventService> {
public:
    void Init() {}  // there are no events yet
    bool CheckOpenEvent(EventOnlineType, bool canOpenOffline) const { return canOpenOffline; }  // for one that nobody told of
};
