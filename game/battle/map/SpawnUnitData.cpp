/*
 * Formats the spawn data as one line of text, with the enum values by name.
 */
#include "game/battle/map/SpawnUnitData.hpp"

#include <fmt/format.h>

std::string SpawnUnitData::GetLog() const {
    return fmt::format("{} {} delayTime:{} level:{} isLeft:{}  isNeutral:{}", NameOf(enemyType), NameOf(appearType), delayTime,
                       level, isLeft, isNeutral);
}
