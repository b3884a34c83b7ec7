// Rewards that the player has earned, but not claimed before their event was over. They are stored here until the menu grants
// them, since events also end during start-up and battles, when no popup could show them.
#pragma once
#include "game/items/BaseItem.hpp"

class UnclaimedRewards {
public:
    KEYED("00", std::vector<BaseItem>, items);

    void Add(const BaseItems& rewards);
    bool HandOver();  // grants and shows the rewards; false if there are none
};
