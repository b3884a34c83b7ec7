// The local server's calendar of recurring timed events (content/Data/EventSchedule.txt).
#pragma once
#include <map>

#include "game/records/liveops/BaseEventOnlineUserData.hpp"

class EventSchedule {
public:
    // The current edition of each event, as in the remote configuration. It may be announced, running or over.
    static std::vector<BaseEventOnlineUserData> At(int64_t now);
    // Adds today's editions to "event_data", except events for which the player has not come far enough, and makes the shop's
    // timed offers take turns. Entries that exist already are kept.
    static void AddTo(std::map<std::string, std::string>& remoteConfiguration);
};
