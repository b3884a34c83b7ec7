#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// The store's ids of all that the player has bought for money.
class IAPRoammingData : public RoamingData<IAPRoammingData> {
public:
    KEYED("00", std::vector<std::string>, productIDs);
    KEYED("01", std::vector<std::string>, transactionIds);  // and of claims: what is already granted, in case it comes again

    void AddProduct(const std::string& productId);
    int CountBuyIAPByProductID(const std::string& productId) const;
    int CountBuyIAPByProductName(const std::string& productName) const;
};
