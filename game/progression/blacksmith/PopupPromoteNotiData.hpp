#pragma once
#include "game/items/AccessoryItem.hpp"

// Payload of PopupPromoteNoti.
struct PopupPromoteNotiData {
    std::shared_ptr<AccessoryItem> item;
    bool isSuccess = false;
    float rateFail = 0;  // percent added to the chance by each failure
};
