#pragma once
#include "game/items/BaseItem.hpp"

// The season reward for a range of places. Places count from 0.
class SurvivalSeasonalRewardData {
public:
    FIELD(int, rankMin);
    FIELD(int, rankMax);  // the last place with this reward; 0 with a higher rankMin: the range has no end
    FIELD(BaseItems, rewards);

    std::string GetRangeText() const;  // "1", "4 - 20", or ">200" if the range has no end

    void ParseData(const CSVRow& row);
};
