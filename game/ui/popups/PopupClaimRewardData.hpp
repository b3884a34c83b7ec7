// Items that wait to be claimed. The caller grants them in OnClaim.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupClaimRewardData {
    BaseItems items;
    Action<> OnClaim, OnClosePopup;
    std::string title, decription, noti;  // unless `title` is empty, the popup's heading is "Purchase complete"
};
