// Settles what happens in the tower: pays keys, grants rewards, records progress. It shows nothing.
#pragma once
#include "game/items/BaseItem.hpp"

namespace TowerRules {
BaseItem OneKey();
int FloorCount();
int FloorAvailable();  // the next floor to clear, which is the number of floors cleared

struct Victory {
    int floor = 0;
    BaseItems rewards;
    bool hasNext = false;
};
Victory SettleVictory();  // the floor of BattleStartData; once for each won battle

// Purifying turns all keys into the rewards of the cleared floors. Both operations return what they granted.
BaseItems Purify();
BaseItems PurifyForVideo();  // with a key that the video grants
bool CanPurifyForVideo();
}  // namespace TowerRules
