#include "game/items/DataUtility.hpp"

#include <vector>

#include "engine/core/Log.hpp"

const std::vector<int>& DataUtility::GetHeroSkillActiveDefault(UnitType unitType) {
    static const std::vector<int> heroSkillDefault{0, 2, 4, 6}, zediviSkillDefault{0, 3, 5, 6}, davadezuSkillDefault{1, 3, 5, 7},
        leonardSkillDefault{0, 3, 4, 6};
    switch (unitType) {
        case UnitType::Zedivi: return zediviSkillDefault;
        case UnitType::Davadezu: return davadezuSkillDefault;
        case UnitType::Leonard: return leonardSkillDefault;
        case UnitType::Zizovu:
        case UnitType::Aasmund: return heroSkillDefault;
        default: Log::Error("Not implement: {}", NameOf(unitType)); return heroSkillDefault;
    }
}
int DataUtility::GetHeroSkillActiveIndexDefault(UnitType unitType, int slot) {
    return GetHeroSkillActiveDefault(unitType).at(size_t(slot));
}
