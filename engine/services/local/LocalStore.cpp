#include "engine/services/local/LocalStore.hpp"

#include "engine/services/Later.hpp"

void LocalStore::Start(std::vector<StoreProduct> catalogue) {
    products = std::move(catalogue);
    for (StoreProduct& each : products) {
        each.currency = "USD";
        each.priceText = fmt::format("${:.2f}", each.price);
    }
    isReady = true;
}

const StoreProduct* LocalStore::Find(const std::string& id) const {
    for (const StoreProduct& each : products)
        if (each.id == id) return &each;
    return nullptr;
}

void LocalStore::Purchase(const std::string& id) { CallLater(0, {this, &LocalStore::Complete, id}); }

void LocalStore::Complete(std::string id) {
    const StoreProduct* product = Find(id);
    if (!product) OnFailed({id}, "unknown product");
    else if (!failure.empty()) OnFailed(*product, failure);
    else OnPurchased(*product);
}
