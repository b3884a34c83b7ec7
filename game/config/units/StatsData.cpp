/*
 * Creates an entry for each stat type and adds stats as plain fractions, whatever unit an entry
 * stores.
 */
#include "game/config/units/StatsData.hpp"

#include "game/combat/GamePlayUtility.hpp"

StatsData::StatsData() {
    // The order matters: GetStat uses the type's number as the position.
    for (int type = 0; type < int(StatType::Last); type++)
        stats.push_back({StatType(type), 0, GamePlayUtility::IsDefinePercent(StatType(type))});
}

StatItemData& StatsData::AddStat(StatType statType, float value, float multiplier) {
    StatItemData& slot = GetStat(statType);
    // Growth is taken out because Value() adds it again. Take a percent entry of 20 with level 5
    // and upgrade .01, so Value() is .25. Adding .05 with multiplier 1 gives .6; less .05 of
    // growth that is .55, stored as 55.
    float withoutGrowth = (slot.Value() + value) * (1 + multiplier) - slot.level * slot.upgrade;
    slot.value = slot.isPercent ? withoutGrowth * 100 : withoutGrowth;
    return slot;
}

void StatsData::AddStats(const StatsData& other, float multiplier) {
    // The multiplier also scales what the entry held before: 100 plus 50 with .1 gives 165.
    for (const StatItemData& stat : other.stats) AddStats(stat, multiplier);
}
