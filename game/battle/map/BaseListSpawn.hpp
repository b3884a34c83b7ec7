// Enemies that belong together, with the zone that calls them and the walls that hold the hero until they are dead. Points and
// walls stand below it:
//     Wave1 + ListSpawnEnemy
//       Zone use=Map/Zone position=[8 0]
//       Gate use=Map/Gate position=[20 0]
//       Goblin position=[14 0] + SpawnEnemyPoint enemyType=Goblin level=2
#pragma once
#include "game/battle/map/MapBound.hpp"
#include "game/battle/map/SpawnEnemyPoint.hpp"

struct DynamicUnit;

struct COMPONENT_BASE(BaseListSpawn, Component) {
    virtual void Init() final { RunHook(Hook::Init); }  // by the map, once
    bool isTriger = false;                              // its fight has begun
    bool isCleared = false;                             // and is over
    Action<> onLastEnemySpawned;                        // it is over
    bool HoldsHero() const { return isTriger && !isCleared && HasWall(MapBoundType::HideWhenClear); }

    void OnInit(Hook) override;

protected:
    virtual void Begin();  // the hero has entered a trigger zone: queues the points and wakes the standby units
    virtual bool BeginsAgain() { return false; }                                          // at the next trigger zone
    virtual bool Counts(const SpawnEnemyPoint& point) const { return !point.isNeutral; }  // the fight lasts until it is dead
    virtual void HandleOnEnemyDead(bool counts);
    virtual DynamicUnit* SpawnEnemy(const SpawnEnemyPoint& point, Vector2 position);
    void WakeAfterDelay(DynamicUnit& unit);

    Refs<SpawnEnemyPoint> enemies;  // still to come
    Refs<DynamicUnit> standing;     // spawned in standby at Init
    int numberEnemyRemain = 0;      // to come or alive, of those that count
    int numberEnemyAlive = 0;       // of these

private:
    void HandleOnBoundTrigger();
    void SpawnPoint(Ref<SpawnEnemyPoint> point);
    void Wake(Ref<DynamicUnit> unit);
    void CheckClear();
    void SetWalls(MapBoundType type, bool isActive, bool force = false);
    bool HasWall(MapBoundType type) const;
    Refs<MapBound> bounds;
};
