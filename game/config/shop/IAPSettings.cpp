/*
 * Keeps the catalogue of store products, and finds one by the store's id or by the game's name.
 */
#include "game/config/shop/IAPSettings.hpp"

#include <algorithm>

// The member pointer selects the field to compare. The result points into the list, so parsing
// again invalidates it.
static const IAPProduct* Find(const std::vector<IAPProduct>& products, std::string IAPProduct::* key, const std::string& value) {
    auto product = std::ranges::find(products, value, key);
    return product == products.end() ? nullptr : &*product;
}
const IAPProduct* IAPSettings::FindById(const std::string& id) const { return Find(Products, &IAPProduct::id, id); }
const IAPProduct* IAPSettings::FindByName(const std::string& name) const { return Find(Products, &IAPProduct::name, name); }

void IAPSettings::ParseData(const CSVRows& rows) {
    Products.clear();
    for (const CSVRow& row : rows) Products.push_back({ParseDataToString(row, "id"), ParseDataToString(row, "name")});
}
