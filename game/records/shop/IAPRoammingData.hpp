#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

// Store ids of everything that the player has bought with money.
class IAPRoammingData : public RoamingData<IAPRoammingData> {
public:
    KEYED("00", std::vector<std::string>, productIDs);
    KEYED("01", std::vector<std::string>, transactionIds);  // ids of granted transactions and claims, to grant none twice

    void AddProduct(const std::string& productId);
    int CountBuyIAPByProductID(const std::string& productId) const;
    int CountBuyIAPByProductName(const std::string& productName) const;
};
