#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/battle/map/SpawnUnitData.hpp"

// A place on the map where a unit comes into play.
struct COMPONENT_BASE(SpawnEnemyPoint, Component) {
    FIELD(float, delayTime, 1);  // after its wave has begun
    FIELD(UnitType, enemyType, UnitType::None);
    FIELD(AppearType, appearType);
    FIELD(int, level);  // counts from 1; 0: as the map says
    FIELD(int, levelHard);
    FIELD(int, levelNightmare);
    FIELD(bool, isLeft);  // one that waits looks there
    FIELD(bool, isNeutral);

    int GetLevel(int index) const;  // in the mode of that number; counts from 0, as units do
    SpawnUnitData GetSpawmData(int index) const { return {delayTime, enemyType, appearType, GetLevel(index), isLeft, isNeutral}; }
    bool IsStandby() const {  // stands there from the beginning
        return appearType == AppearType::Type_2 || (enemyType == UnitType::Demon_Wing && appearType == AppearType::Type_3);
    }
};
