#pragma once
#include "game/core/Singleton.hpp"

// Which of the timed events are open, by remote configuration.
class EventService : public Singleton<EventService> {
public:
    void Init() {}  // there are no events yet
};
