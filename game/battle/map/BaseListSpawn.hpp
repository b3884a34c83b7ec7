// A group of enemies with the zone that triggers them and the walls that hold the hero until they are dead. Spawn points, zones
// and walls are its children:
//     Wave1 + ListSpawnEnemy
//       Zone use=Map/Zone position=[8 0]
//       Gate use=Map/Gate position=[20 0]
//       Goblin position=[14 0] + SpawnEnemyPoint enemyType=Goblin level=2
#pragma once
#include "game/battle/map/MapBound.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(BaseListSpawn, Component) {
    virtual void Init() final { RunHook(Hook::Init); }  // called once by the map
    bool isTriger = false;                              // the fight has begun
    bool isCleared = false;                             // the fight is over
    Action<> onLastEnemySpawned;                        // raised when the fight is over
    bool HoldsHero() const { return isTriger && !isCleared && HasWall(MapBoundType::HideWhenClear); }

    void OnInit(Hook) override;

protected:
    virtual void Begin();  // called when the hero enters a trigger zone: spawns or wakes each enemy after its delay
    virtual bool BeginsAgain() { return false; }  // whether another trigger zone starts the fight again
    // Whether the enemy of this spawn point must die to end the fight.
    virtual bool Counts(const SpawnEnemyPoint& point) const { return !point.isNeutral; }
    virtual void HandleOnEnemyDead(bool counts);  // counts: whether this enemy had to die to end the fight
    virtual DynamicUnit* SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position);
    void WakeAfterDelay(DynamicUnit& unit);

    Refs<SpawnEnemyPoint> enemies;  // spawn points without a standby unit; a boss fight removes each point once used
    Refs<DynamicUnit> standing;     // standby units, spawned at Init
    int numberEnemyRemain = 0;      // enemies alive or still to come that must die to end the fight
    int numberEnemyAlive = 0;       // living enemies that must die to end the fight

private:
    void HandleOnBoundTrigger();
    void SpawnPoint(Ref<SpawnEnemyPoint> point);
    void Wake(Ref<DynamicUnit> unit);
    void CheckClear();
    void SetWalls(MapBoundType type, bool isActive, bool force = false);
    bool HasWall(MapBoundType type) const;
    Refs<MapBound> bounds;
};
