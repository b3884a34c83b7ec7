#pragma once
#include "game/core/Singleton.hpp"
#include "game/records/liveops/BaseEventOnlineUserData.hpp"

// Tells which timed events are open, according to the remote configuration.
class EventService : public Singleton<EventService> {
public:
    void Init();  // reads the list of events again, and copies their times into the player's records
    const BaseEventOnlineUserData* GetEventData(EventOnlineType type) const;     // null for an event that is not listed
    bool CheckOpenEvent(EventOnlineType onlineType, bool canOpenOffline) const;  // canOpenOffline: result for an unlisted event
    bool IsOpenEventGacha() const;

    static void FetchSeasons();  // call it when a day begins, to show a red dot for unclaimed season rewards

private:
    std::vector<BaseEventOnlineUserData> events;
};
