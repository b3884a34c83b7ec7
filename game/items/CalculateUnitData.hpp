// The numbers with which a unit comes to the field.
#pragma once
#include "game/combat/UnitStats.hpp"
#include "game/config/UnitData.hpp"

class CalculateUnitData {
public:
    CalculateUnitData(UnitData& localData, int level);  // which outlives it, as tables do

    const UnitStats::Values& Stats() const { return stats; }
    const UnitStats::Values& BaseStats() const { return stats; }

    SkillData& SkillsData() const { return localData->skillsData; }
    SkillData& PassiveSkillsData() const { return localData->passiveSkillsData; }
    int GetSkillLevel(int) const { return 0; }
    int GetPassiveSkillLevel(int) const { return 0; }
    bool CanSkillActive(int) const { return true; }  // unlocked, and chosen for battle
    bool CanSkillPassive(int) const { return true; }

    UnitType unitType;
    int level;

private:
    UnitData* localData;
    UnitStats::Values stats{};
};
