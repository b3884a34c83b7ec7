#pragma once
#include "game/items/BaseItem.hpp"

// What a season pays to those who ended between two places; the first place is 0.
class SurvivalSeasonalRewardData {
public:
    FIELD(int, rankMin);
    FIELD(int, rankMax);  // included
    FIELD(BaseItems, rewards);

    void ParseData(const CSVRow& row);
};
