// The local server's calendar of recurring timed events (content/Data/EventSchedule.txt).
#pragma once
#include <map>

#include "game/records/liveops/BaseEventOnlineUserData.hpp"

class EventSchedule {
public:
    // One edition of each event: the announced or running one, or else the last one, which is over.
    static std::vector<BaseEventOnlineUserData> At(int64_t now);
    // Adds today's edition of each event to the configuration's list "event_data", except events for which the player has not
    // come far enough. Also lets only one of the shop's timed offers run at a time. Existing entries are kept.
    static void AddTo(std::map<std::string, std::string>& remoteConfiguration);
};
