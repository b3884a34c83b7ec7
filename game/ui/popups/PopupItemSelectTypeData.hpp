// A reward that the player chooses himself.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupItemSelectTypeData {
    std::shared_ptr<BaseItem> itemInput;   // what stands for it until then
    std::shared_ptr<BaseItem> itemSelect;  // chosen before; perhaps none
    Action<const BaseItem&> onClick;       // the choice
};
