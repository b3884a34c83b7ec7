#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// The store's ids of all that the player has bought for money.
class IAPRoammingData : public RoamingData<IAPRoammingData> {
public:
    KEYED("00", std::vector<std::string>, productIDs);

    void AddProduct(const std::string& productId);
};
