// Interface of the platform's store: purchases for real money.
#pragma once
#include <string>
#include <vector>

#include "engine/core/Action.hpp"

struct StoreProduct {
    std::string id;
    double price = 0;
    std::string priceText = {}, currency = {};  // such as "$4.99" and "USD"
};

// A payment by the player. The store reports it again after each start until the game confirms it.
struct StoreTransaction {
    std::string id;
    StoreProduct product;
};

class Store : public Living {
public:
    // `catalogue` has the game's own prices, which apply until the store sends its prices.
    virtual void Start(std::vector<StoreProduct> catalogue) = 0;
    // Null for a product that the store does not sell, or has not listed yet.
    virtual const StoreProduct* Find(const std::string& id) const = 0;
    virtual bool IsReady() const = 0;
    virtual void Purchase(const std::string& id, const std::string& title) = 0;  // title: the name under which the game offers it
    virtual void Confirm(const std::string& transactionId) = 0;                  // call it once the rewards are saved

    // Raised in a later tick, never during the call that causes them.
    Action<const StoreTransaction&> OnPurchased;
    Action<const StoreProduct&, const std::string&> OnFailed;  // arguments: the product, and a message
};
