// What a popup needs to let the player choose a reward. Pass it to ShowPanel, with PopupItemSelectType or PopupExpHeroSelect.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupItemSelectTypeData {
    std::shared_ptr<BaseItem> itemInput;   // the selection item, which becomes the chosen reward
    std::shared_ptr<BaseItem> itemSelect;  // the previous choice, or null
    Action<const BaseItem&> onClick;       // argument: the chosen reward
};
