#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/battle/map/SpawnUnitData.hpp"

// A spawn point for one unit.
struct COMPONENT_BASE(SpawnEnemyPoint, Component) {
    FIELD(float, delayTime, 1);  // seconds after the start of its wave
    FIELD(UnitType, enemyType, UnitType::None);
    FIELD(AppearType, appearType);
    FIELD(int, level);  // from 1; 0: the map's level
    FIELD(int, levelHard);
    FIELD(int, levelNightmare);
    FIELD(bool, isLeft);     // units in standby look to the left
    FIELD(bool, isNeutral);  // the battle can be won while the unit lives

    int GetLevel(int index) const;  // the unit's level, counted from 0, at the difficulty with this index
    SpawnUnitData GetSpawmData(int index) const { return {delayTime, enemyType, appearType, GetLevel(index), isLeft, isNeutral}; }
    bool IsStandby() const {  // whether the unit is there from the start
        return appearType == AppearType::Type_2 || (enemyType == UnitType::Demon_Wing && appearType == AppearType::Type_3);
    }
};
