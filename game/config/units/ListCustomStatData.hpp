#pragma once
#include "game/config/units/StatsData.hpp"
#include "game/items/CustomStatItemData.hpp"

// Rows of stats that are added up.
class ListCustomStatData {
public:
    FIELD(std::vector<CustomStatItemData>, stats);

    std::vector<CustomStatKeyType> GetKeys(bool onlyLocalize) const;  // keys may repeat; true: only keys shown in descriptions
    StatsData GetStats(int level, float upgradeValue) const;          // each level adds upgradeValue to each stat
};
