#pragma once
#include "engine/services/Store.hpp"

// Asks for no money and completes in the next tick.
class LocalStore : public Store {
public:
    std::string failure;  // when there is one, every purchase fails with it

    void Start(std::vector<StoreProduct> catalogue) override;
    const StoreProduct* Find(const std::string& id) const override;
    bool IsReady() const override { return isReady; }
    void Purchase(const std::string& id) override;

private:
    void Complete(std::string id);
    std::vector<StoreProduct> products;
    bool isReady = false;
};
