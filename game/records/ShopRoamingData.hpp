#pragma once
#include "game/records/ISaveRoamingData.hpp"

class ShopRoamingData : public RoamingData<ShopRoamingData> {
public:
    double GetEstTotalPurchase() const { return 0; }  // in dollars; there is nothing to buy yet
};
