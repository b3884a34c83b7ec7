// The tower's rules: charges keys, grants rewards and records progress, without any screens.
#pragma once
#include "game/items/BaseItem.hpp"

namespace TowerRules {
BaseItem OneKey();
int FloorCount();
int FloorAvailable();  // index of the next floor to clear, and so the number of cleared floors

struct Victory {
    int floor = 0;
    BaseItems rewards;
    bool hasNext = false;  // whether the result screen offers the next floor
};
Victory SettleVictory();  // settles the floor of BattleStartData. Call it once for each won battle

// Purifying exchanges all keys for the rewards of the cleared floors. Both operations return what they have granted.
BaseItems Purify();
BaseItems PurifyForVideo();  // uses a key that the video grants
bool CanPurifyForVideo();
}  // namespace TowerRules
