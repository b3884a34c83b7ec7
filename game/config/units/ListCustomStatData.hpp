#pragma once
#include "game/config/units/StatsData.hpp"
#include "game/items/CustomStatItemData.hpp"

// Stat rows that are summed together.
class ListCustomStatData {
public:
    FIELD(std::vector<CustomStatItemData>, stats);

    std::vector<CustomStatKeyType> GetKeys(bool onlyLocalize) const;  // in row order, duplicates included
    StatsData GetStats(int level, float upgradeValue) const;
};
