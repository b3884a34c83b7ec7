// Whether something would still bring the player anything. Offers, red dots and results ask here, so that the game does not
// invite to what would be in vain.
#pragma once
#include "game/items/BaseItem.hpp"

class ItemUse {
public:
    static bool Brings(const BaseItem& item);
    static bool Brings(const BaseItems& items);  // each of them does
};
