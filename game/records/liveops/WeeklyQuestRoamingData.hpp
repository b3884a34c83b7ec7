// Progress of the weekly quests.
#pragma once
#include "game/records/liveops/QuestsRoamingData.hpp"

class WeeklyQuestRoamingData : public QuestsRoamingData<WeeklyQuestRoamingData> {
public:
    KEYED("04", int64_t, timeCheckIn);  // time when the next day's visit counts

    void RefreshData() override;
};
