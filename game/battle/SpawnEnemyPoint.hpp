#pragma once
#include "engine/core/SceneObject.hpp"
#include "game/battle/SpawnUnitData.hpp"

// A place on the map where units come into play, harder ones in harder modes.
COMPONENT_BASE(SpawnEnemyPoint, Component) {
    FIELD(std::vector<SpawnUnitData>, spawnDatas);  // by difficulty
    const SpawnUnitData& GetSpawmData(int index) const { return spawnDatas.at(std::min(size_t(index), spawnDatas.size() - 1)); }
};
