// What a popup needs to let the player choose a reward. Pass it to ShowPanel, with PopupItemSelectType or PopupExpHeroSelect.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupItemSelectTypeData {
    std::shared_ptr<BaseItem> itemInput;   // the item that offers the choice; the popup does not change it
    std::shared_ptr<BaseItem> itemSelect;  // the reward chosen before, or null
    Action<const BaseItem&> onClick;       // argument: the chosen reward
};
