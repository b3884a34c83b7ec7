// Whether an item would still be of use to the player. Offers check this, so that nobody pays for something useless.
#pragma once
#include "game/items/BaseItem.hpp"

class ItemUse {
public:
    static bool IsOwned(const BaseItem& item);   // whether it is a hero or a skin that the player has, or has paid for
    static bool Brings(const BaseItem& item);    // whether it is of use
    static bool Brings(const BaseItems& items);  // whether each of them is of use
};
