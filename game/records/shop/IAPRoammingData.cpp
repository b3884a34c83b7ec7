#include "game/records/shop/IAPRoammingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(IAPRoammingData);

void IAPRoammingData::AddProduct(const std::string& productId) {
    productIDs.push_back(productId);
    SaveData(false, true);
}
