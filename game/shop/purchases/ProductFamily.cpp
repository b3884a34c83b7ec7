/*
 * Keeps the table that links a product's name to the function that settles its purchase. Add fills
 * it at the start, Find reads it when a purchase is granted, and a content check logs catalogue
 * products that have no entry.
 */
#include "game/shop/purchases/ProductFamily.hpp"

#include <map>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ContentCheck.hpp"

static std::map<std::string, ProductFamily>& Families() {
    // Created on the first call, so Add works however early it runs.
    static std::map<std::string, ProductFamily> families;
    return families;
}

// Adding a name again replaces its earlier entry.
void ProductFamily::Add(const std::string& name, Settle settle) { Families()[name] = {settle, 0}; }

void ProductFamily::Add(std::string_view pattern, int count, Settle settle) {
    // For "Hero 4 Bundle {}" and count 3, this adds three names, each with its number for the
    // settle function.
    for (int number = 1; number <= count; number++) Families()[fmt::format(fmt::runtime(pattern), number)] = {settle, number};
}

const ProductFamily* ProductFamily::Find(const std::string& name) {
    auto found = Families().find(name);
    return found == Families().end() ? nullptr : &found->second;
}

CONTENT_CHECK([] {
    for (const IAPProduct& product : BaseData::Instance().ShopData().productCatalogue.Products)
        if (!ProductFamily::Find(product.name)) Log::Error("Data/ShopData: nothing grants the product {}", product.name);
});
