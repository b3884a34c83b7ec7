// Sums of stats, with an entry for each stat type.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/StatType.hpp"

// A stat that grows with the level.
struct StatItemData {
    FIELD(StatType, statType);
    FIELD(float, value);  // 25 means 25 % if isPercent is set
    FIELD(bool, isPercent);
    FIELD(float, upgrade);  // growth for each level; .02 means 2 % if isPercent is set
    FIELD(float, level);

    float Value() const { return (isPercent ? value / 100 : value) + level * upgrade; }
};

class StatsData {
public:
    FIELD(std::vector<StatItemData>, stats);  // indexed by StatType

    StatsData();

    StatItemData& GetStat(StatType statType) { return stats.at(size_t(statType)); }
    // The stat's new value is (old value + value) * (1 + multiplier).
    StatItemData& AddStat(StatType statType, float value, float multiplier);
    StatItemData& AddStat(const StatItemData& stat) { return AddStats(stat, 0); }
    StatItemData& AddStats(const StatItemData& stat, float multiplier) {
        return AddStat(stat.statType, stat.Value(), multiplier);
    }
    void AddStats(const StatsData& other, float multiplier);
};
