#pragma once
#include "engine/services/Store.hpp"

// A store that takes no money. It saves open transactions in the preference store, so they survive a restart.
class LocalStore : public Store {
public:
    std::string sheet;    // layout of the LocalDialog that asks the player; empty: purchases complete in the next tick
    std::string failure;  // if set, every purchase fails with this message

    void Start(std::vector<StoreProduct> catalogue) override;
    const StoreProduct* Find(const std::string& id) const override;
    bool IsReady() const override { return isReady; }
    void Purchase(const std::string& id, const std::string& title) override;
    void Confirm(const std::string& transactionId) override;

    static int CountUnconfirmed();

private:
    void HandleAnswer(std::string id, bool isAccepted);
    void Complete(std::string id);
    void Deliver(std::string transactionId);

    std::vector<StoreProduct> products;
    bool isReady = false;
};
