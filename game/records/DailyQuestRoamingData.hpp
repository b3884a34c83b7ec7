/*
 * A quest record that adds its own daily refresh.
 */
#pragma once
#include "game/records/QuestsRoamingData.hpp"

class DailyQuestRoamingData : public QuestsRoamingData<DailyQuestRoamingData> {
public:
    void RefreshData() override;
};
