// Rewards that the player has earned and not claimed before their day, season or event was over. Whatever ends pays into this
// list; the menu hands it over, since things also end during start-up and battles, when the player would not see what arrives.
#pragma once
#include "game/items/BaseItem.hpp"

class UnclaimedRewards {
public:
    KEYED("00", std::vector<BaseItem>, items);

    void Add(const BaseItems& rewards);
    bool HandOver();  // grants and shows them; false if there are none
};
