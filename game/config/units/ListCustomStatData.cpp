#include "game/config/units/ListCustomStatData.hpp"

#include <algorithm>

std::vector<CustomStatKeyType> ListCustomStatData::GetKeys(bool onlyLocalize) const {
    std::vector<CustomStatKeyType> keys;
    for (const CustomStatItemData& row : stats)
        if (!onlyLocalize || row.isParamsLocalize) keys.push_back(row.key);
    return keys;
}

// When several rows share a key, the value of the first one is added once for each of them.
StatsData ListCustomStatData::GetStats(int level, float upgradeValue) const {
    StatsData sum;
    for (CustomStatKeyType key : GetKeys(false)) {
        StatItemData stat = std::ranges::find(stats, key, &CustomStatItemData::key)->GetStatItemData();
        if (stat.statType != StatType::None) sum.AddStat(stat.statType, stat.Value() + float(level) * upgradeValue, 0);
    }
    return sum;
}
