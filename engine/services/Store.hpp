// Purchases for real money.
#pragma once
#include <string>
#include <vector>

#include "engine/core/Action.hpp"

struct StoreProduct {
    std::string id;
    double price = 0;
    std::string priceText = {}, currency = {};  // "$4.99", "USD"
};

// One payment. The store delivers it again after each start until the game confirms it.
struct StoreTransaction {
    std::string id;
    StoreProduct product;
};

class Store : public Living {
public:
    virtual void Start(std::vector<StoreProduct> catalogue) = 0;  // with the game's own prices, until the store tells its own
    virtual const StoreProduct* Find(const std::string& id) const = 0;  // null for one that it does not sell, or not yet
    virtual bool IsReady() const = 0;
    virtual void Purchase(const std::string& id) = 0;
    virtual void Confirm(const std::string& transactionId) = 0;  // call it once the rewards are safely stored

    // Raised between two ticks.
    Action<const StoreTransaction&> OnPurchased;
    Action<const StoreProduct&, const std::string&> OnFailed;  // with a message
};
