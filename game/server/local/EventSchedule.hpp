// The operator's calendar of the local server: timed events that come round again and again (content/Data/EventSchedule.txt).
#pragma once
#include <map>

#include "game/records/liveops/BaseEventOnlineUserData.hpp"

class EventSchedule {
public:
    // The current edition of each event, as remote configuration tells of it. It may be announced, running or over.
    static std::vector<BaseEventOnlineUserData> At(int64_t now);
    // Adds today's editions to "event_data", but for those for which the player has not come far enough, and lets the shop's
    // timed offers take turns. What is there already holds.
    static void AddTo(std::map<std::string, std::string>& remoteConfiguration);
};
