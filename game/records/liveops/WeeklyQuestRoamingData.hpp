#pragma once
#include "game/records/liveops/QuestsRoamingData.hpp"

class WeeklyQuestRoamingData : public QuestsRoamingData<WeeklyQuestRoamingData> {
public:
    KEYED("04", int64_t, timeCheckIn);  // after it, another day counts on which the player was there

    void RefreshData() override;
};
