#include "game/battle/map/BaseListSpawn.hpp"

// Guards of a hidden place. They do not count as a wave, so the battle can be won without them. If there are several trigger
// zones, each of them spawns all guards.
struct COMPONENT(ListSpawnEnemyHide, BaseListSpawn) {
protected:
    bool Counts(const SpawnEnemyPoint&) const override { return true; }
    bool BeginsAgain() override {
        numberEnemyRemain += enemies.Count();
        isCleared = false;
        return true;
    }
};
