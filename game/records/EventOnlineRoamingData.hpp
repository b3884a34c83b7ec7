#pragma once
#include "game/config/EventGachaType.hpp"
#include "game/records/ISaveRoamingData.hpp"

// A timed event, as remote configuration last told it.
class BaseEventOnlineUserData {
public:
    KEYED("00", int64_t, startTime);  // negative: the flag alone decides
    KEYED("01", int64_t, endTime);
    KEYED("02", bool, isOpenEvent);
    bool isSyncData = false;  // told in this run

    bool IsOpen() const;
};

class EventOnlineRoamingData : public RoamingData<EventOnlineRoamingData> {
public:
    KEYED("00", BaseEventOnlineUserData, eventRateUpRoamingData);
    KEYED("04", BaseEventOnlineUserData, eventGachaVuzozudiRoamingData);
    KEYED("07", BaseEventOnlineUserData, eventGachaDevazaveRoamingData);

    BaseEventOnlineUserData* GetEventData(EventGachaType type);  // null for what is no event
};
