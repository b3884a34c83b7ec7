#pragma once
#include "game/items/BaseItem.hpp"

// A reward on the way: so many points, draws or quests lead to it.
struct NewComerGachaData {
    FIELD(int, point);
    FIELD(std::shared_ptr<BaseItem>, reward);
};
