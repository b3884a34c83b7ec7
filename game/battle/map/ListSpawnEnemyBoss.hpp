#pragma once
#include "game/battle/map/BaseListSpawn.hpp"

// A boss who waits for the hero. When he falls, the next one of the list stands in his place at once.
COMPONENT_BASE(ListSpawnEnemyBoss, BaseListSpawn) {
protected:
    void Begin() override;
    void HandleOnEnemyDead(bool isNeutral) override;

private:
    void SpawnNext();
};
