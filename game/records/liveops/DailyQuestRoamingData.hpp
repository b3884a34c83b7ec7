// Progress of the daily quests.
#pragma once
#include "game/records/liveops/QuestsRoamingData.hpp"

class DailyQuestRoamingData : public QuestsRoamingData<DailyQuestRoamingData> {
public:
    void RefreshData() override;
};
