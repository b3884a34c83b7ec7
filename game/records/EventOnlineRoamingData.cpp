/*
 * Decides whether a timed event is open and finds an event's record by its type.
 */
#include "game/records/EventOnlineRoamingData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(EventOnlineRoamingData);

bool BaseEventOnlineUserData::IsOpen() const {
    // A cleared flag closes the event whatever its times say.
    if (startTime < 0 || !isOpenEvent) return isOpenEvent;
    int64_t now = GameSetup::Time().NowInSeconds();
    // Both limits are excluded: from 100 to 200 the event is open at 101 through 199, and only
    // while the time is synced.
    return GameSetup::Time().IsSyncedTime() && startTime < now && now < endTime;
}

BaseEventOnlineUserData* EventOnlineRoamingData::GetEventData(EventGachaType type) {
    switch (type) {
        case EventGachaType::Darirav: return &eventRateUpRoamingData;
        case EventGachaType::Vuzozudi: return &eventGachaVuzozudiRoamingData;
        case EventGachaType::Devazave: return &eventGachaDevazaveRoamingData;
    }
    return nullptr;
}
