// Items that wait to be claimed. Who opens the popup grants them in OnClaim.
#pragma once
#include "engine/core/Action.hpp"
#include "game/items/BaseItem.hpp"

struct PopupClaimRewardData {
    BaseItems items;
    Action<> OnClaim, OnClosePopup;
    std::string title, decription, noti;
};
