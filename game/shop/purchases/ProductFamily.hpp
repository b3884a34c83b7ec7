// Grants completed purchases according to the product's name. Each family of offers registers itself in its own file:
//     AT_START(ProductFamily::Add("Daily Bundle {}", 5, [](PurchaseGrant& grant) { ... }));
#pragma once
#include "engine/core/AtStart.hpp"
#include "game/items/BaseItem.hpp"

class BaseRoamingData;
class IShop;
struct IAPProduct;

// A purchase that is being granted. Its ProductFamily updates the records, and may change the rewards.
struct PurchaseGrant {
    BaseRoamingData& save;
    const IAPProduct& product;
    const IShop& offer;
    int number;             // the number in the product's name; 0 if it has none
    BaseItems rewards;      // the rewards to grant; at first those of the offer
    bool showPopup = true;  // whether the game shows the rewards and thanks the player
};

struct ProductFamily {
    using Settle = void (*)(PurchaseGrant& grant);

    Settle settle;  // null if there is nothing to do but grant the offer's rewards
    int number;     // the number in the product's name; 0 if it has none

    static void Add(const std::string& name, Settle settle = nullptr);
    static void Add(std::string_view pattern, int count, Settle settle);  // "{}" stands for the numbers 1 to count
    static const ProductFamily* Find(const std::string& name);            // null for an unknown product
};
