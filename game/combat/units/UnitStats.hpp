// The numbers of one fighter: as they are now, and as they were when it came to the field.
#pragma once
#include <array>

#include "game/core/StatType.hpp"

class UnitStats {
public:
    using Values = std::array<float, int(StatType::Last)>;  // by StatType

    void Init(const Values& stats, const Values& baseStats) {
        this->stats = stats;
        this->baseStats = baseStats;
        maxHealth = GetStat(StatType::Health);
    }
    float GetStat(StatType type) const { return stats[size_t(type)]; }
    void SetStat(StatType type, float value) { stats[size_t(type)] = value; }
    float GetBaseStat(StatType type) const { return baseStats[size_t(type)]; }
    void SetBaseStat(StatType type, float value) { baseStats[size_t(type)] = value; }

    float maxHealth = 0;

private:
    Values stats{}, baseStats{};
};
