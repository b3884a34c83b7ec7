#pragma once
#include "engine/sound/SoundClip.hpp"
#include "game/battle/map/BaseListSpawn.hpp"

// A boss fight. When the hero enters the trigger zone, the first standby unit wakes. When a boss dies, the next one appears at
// once in the same place. Without a standby unit, the first boss spawns after its delay, and each boss at its own spawn point.
struct COMPONENT_BASE(ListSpawnEnemyBoss, BaseListSpawn) {
    FIELD(SoundClip, music);  // music of this fight; empty: Audio/Music/Boss

    void OnInit(Hook) override;

protected:
    void Begin() override;
    void HandleOnEnemyDead(bool counts) override;
    DynamicUnit* SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position) override;

private:
    void SpawnNext();
    void HandleOnDead();

    Ref<DynamicUnit> enemySpawned;        // the first standby unit
    std::optional<Vector2> positionBoss;  // where the next boss appears: the last known position of enemySpawned
};
