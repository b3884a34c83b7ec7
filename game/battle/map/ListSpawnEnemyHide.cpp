#include "game/battle/map/BaseListSpawn.hpp"

// Guards of a hidden place. They are no wave: the battle is won without finding them. Each of its trigger zones calls them all.
struct COMPONENT(ListSpawnEnemyHide, BaseListSpawn) {
protected:
    bool Counts(const SpawnEnemyPoint&) const override { return true; }
    bool BeginsAgain() override {
        numberEnemyRemain += enemies.Count();
        isCleared = false;
        return true;
    }
};
