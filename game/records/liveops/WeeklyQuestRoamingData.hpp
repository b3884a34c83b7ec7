// Progress of the weekly quests.
#pragma once
#include "game/records/liveops/QuestsRoamingData.hpp"

class WeeklyQuestRoamingData : public QuestsRoamingData<WeeklyQuestRoamingData> {
public:
    KEYED("04", int64_t, timeCheckIn);  // time after which the next daily visit counts for the quests

    void RefreshData() override;
};
