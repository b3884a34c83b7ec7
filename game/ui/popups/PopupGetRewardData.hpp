// Payload of PopupGetReward.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupGetRewardData {
    BaseItems items;
    Action<> OnClosePopup;
    std::string decription, title;  // the title is shown as a note above the items, not as the popup's heading
};
