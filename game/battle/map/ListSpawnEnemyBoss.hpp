#pragma once
#include "game/battle/map/BaseListSpawn.hpp"

// A boss fight. The first standby unit wakes at the trigger; each death spawns the next point at once, where that boss stood.
// Without a standby unit the first point spawns after its delay, and all at their own places.
struct COMPONENT_BASE(ListSpawnEnemyBoss, BaseListSpawn) {
    void OnInit(Hook) override;

protected:
    void Begin() override;
    void HandleOnEnemyDead(bool counts) override;
    DynamicUnit* SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position) override;

private:
    void SpawnNext();
    void HandleOnDead();

    Ref<DynamicUnit> enemySpawned;        // the first standby unit
    std::optional<Vector2> positionBoss;  // its last known position, kept after its body is gone
};
