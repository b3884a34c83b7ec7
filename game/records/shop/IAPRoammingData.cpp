/*
 * Keeps one entry for each purchase, repeats included, so counting the entries with an id tells
 * how often that product was bought.
 */
#include "game/records/shop/IAPRoammingData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"

void IAPRoammingData::AddProduct(const std::string& productId) {
    productIDs.push_back(productId);
    SaveData(false, true);
}

int IAPRoammingData::CountBuyIAPByProductID(const std::string& productId) const {
    return int(std::ranges::count(productIDs, productId));
}

int IAPRoammingData::CountBuyIAPByProductName(const std::string& productName) const {
    const IAPProduct* product = BaseData::Instance().ShopData().productCatalogue.FindByName(productName);
    // A name that is not in the catalogue counts as never bought.
    return product ? CountBuyIAPByProductID(product->id) : 0;
}
