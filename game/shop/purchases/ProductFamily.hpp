// Grants of completed purchases, by product name. Each family of offers registers itself in its own file:
//     AT_START(ProductFamily::Add("Daily Bundle {}", 5, [](PurchaseGrant& grant) { ... }));
#pragma once
#include "engine/core/AtStart.hpp"
#include "game/items/BaseItem.hpp"

class BaseRoamingData;
class IShop;
struct IAPProduct;

// A purchase while it is being settled. Its family marks the records, and may change the rewards.
struct PurchaseGrant {
    BaseRoamingData& save;
    const IAPProduct& product;
    const IShop& offer;
    int number;         // in the product's name; 0 when it has none
    BaseItems rewards;  // at first those of the offer
    bool showPopup = true;
};

struct ProductFamily {
    using Settle = void (*)(PurchaseGrant& grant);

    Settle settle;  // none: the offer's rewards are all there is to it
    int number;

    static void Add(const std::string& name, Settle settle = nullptr);
    static void Add(std::string_view pattern, int count, Settle settle);  // "{}" stands for 1 to count
    static const ProductFamily* Find(const std::string& name);            // null for a product that nothing grants
};
