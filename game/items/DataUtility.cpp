/*
 * Looks up a hero's default active skills in the unit's table, with a fixed list as the fallback.
 */
#include "game/items/DataUtility.hpp"

#include <vector>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/units/UnitTable.hpp"

const std::vector<int>& DataUtility::GetHeroSkillActiveDefault(UnitType unitType) {
    UnitTable* unit = BaseData::Instance().UnitData(unitType);
    if (unit && !unit->unitData.skillsInBattle.empty()) return unit->unitData.skillsInBattle;
    Log::Error("Not implement: {}", NameOf(unitType));
    // Static, because the function returns a reference to it.
    static const std::vector<int> heroSkillDefault{0, 2, 4, 6};
    return heroSkillDefault;
}
int DataUtility::GetHeroSkillActiveIndexDefault(UnitType unitType, int slot) {
    // A slot outside the list, even a negative one, makes at() throw.
    return GetHeroSkillActiveDefault(unitType).at(size_t(slot));
}
