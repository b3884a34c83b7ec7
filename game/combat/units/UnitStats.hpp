// The stats of one unit: current values, and base values, which leave out equipment and other bonuses.
#pragma once
#include <array>

#include "engine/core/Type.hpp"
#include "game/core/constants/StatType.hpp"

// One bonus to one stat. In a list the same stat may occur more than once; AddStats then adds up
// all its rows.
struct StatItemData {
    FIELD(StatType, statType);
    FIELD(float, value);
};
using StatsData = std::vector<StatItemData>;

class UnitStats {
public:
    using Values = std::array<float, int(StatType::Last)>;  // indexed by StatType

    // The parameters hide the fields, hence "this->". maxHealth must come last, since GetStat
    // reads the values just copied.
    void Init(const Values& stats, const Values& baseStats) {
        this->stats = stats;
        this->baseStats = baseStats;
        maxHealth = GetStat(StatType::Health);
    }
    float GetStat(StatType type) const { return stats[size_t(type)]; }
    void SetStat(StatType type, float value) { stats[size_t(type)] = value; }
    void AddStat(StatType type, float value) { stats[size_t(type)] += value; }
    void AddStats(const StatsData& rows) {
        for (const StatItemData& row : rows) AddStat(row.statType, row.value);
    }
    float GetBaseStat(StatType type) const { return baseStats[size_t(type)]; }
    void SetBaseStat(StatType type, float value) { baseStats[size_t(type)] = value; }

    // Does not follow later changes of the Health stat: after Init with 500, AddStat of 50 makes
    // the stat 550 and leaves this at 500.
    float maxHealth = 0;

private:
    Values stats{}, baseStats{};
};
