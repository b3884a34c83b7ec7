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

class Store : public Living {
public:
    virtual void Start(std::vector<StoreProduct> catalogue) = 0;  // with the game's own prices, until the store tells its own
    virtual const StoreProduct* Find(const std::string& id) const = 0;  // null for one that it does not sell, or not yet
    virtual bool IsReady() const = 0;
    virtual void Purchase(const std::string& id) = 0;

    // Between two ticks; a purchase may also complete that was begun before the last start.
    Action<const StoreProduct&> OnPurchased;
    Action<const StoreProduct&, const std::string&> OnFailed;  // with a message
};
