#pragma once
#include "game/items/AccessoryItem.hpp"

struct PopupPromoteNotiData {
    std::shared_ptr<AccessoryItem> item;
    bool isSuccess = false;
    float rateFail = 0;  // percent that each failure adds to the chance
};
