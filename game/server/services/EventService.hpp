#pragma once
#include "game/core/Singleton.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"

// Which of the timed events are open, by remote configuration.
class EventService : public Singleton<EventService> {
public:
    void Init();                                                              // reads them anew, and tells the player's records
    const BaseEventOnlineUserData* GetEventData(EventOnlineType type) const;  // null for one that nobody told of
    bool CheckOpenEvent(EventOnlineType onlineType, bool canOpenOffline) const;  // which is the answer for such a one
    bool IsOpenEventGacha() const;

private:
    std::vector<BaseEventOnlineUserData> events;
};
