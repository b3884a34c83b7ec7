/*
 * Simulates purchases: Purchase may ask the player through a dialog, Complete saves a transaction,
 * and Deliver reports it through OnPurchased. The transaction stays saved until Confirm removes
 * it, and Start delivers those left from an earlier run again. Results go through CallLater, so
 * that they do not arrive while the caller is still inside Purchase or Start.
 */
#include "engine/services/local/LocalStore.hpp"

#include <map>

#include "engine/core/Data.hpp"
#include "engine/services/Later.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/RandomId.hpp"
#include "engine/services/local/LocalDialog.hpp"

using OpenTransactions = std::map<std::string, std::string>;  // maps transaction ids to product ids
static constexpr const char* transactionsKey = "LocalStore";

static OpenTransactions ReadTransactions() {
    OpenTransactions open;
    FromJson(PreferenceStore::Get(transactionsKey, "{}"), open);
    return open;
}

int LocalStore::CountUnconfirmed() { return int(ReadTransactions().size()); }

void LocalStore::Start(std::vector<StoreProduct> catalogue) {
    products = std::move(catalogue);
    for (StoreProduct& each : products) {
        each.currency = "USD";
        each.priceText = fmt::format("${:.2f}", each.price);
    }
    isReady = true;
    for (const auto& transaction : ReadTransactions()) CallLater(0, {this, &LocalStore::Deliver, transaction.first});
}

const StoreProduct* LocalStore::Find(const std::string& id) const {
    for (const StoreProduct& each : products)
        if (each.id == id) return &each;
    return nullptr;
}

void LocalStore::Purchase(const std::string& id, const std::string& title) {
    const StoreProduct* product = Find(id);
    // An unknown product skips the dialog as well; Complete then reports it as failed.
    if (sheet.empty() || !product) return CallLater(0, {this, &LocalStore::Complete, id});
    LocalDialog& order = LocalDialog::Open(sheet, {this, &LocalStore::HandleAnswer, id});
    order.title->SetText(title);
    order.text->SetText(product->priceText);
}

void LocalStore::HandleAnswer(std::string id, bool isAccepted) {
    if (isAccepted) CallLater(0, {this, &LocalStore::Complete, id});
    else CallLater(0, {this, [](LocalStore& self, const std::string& id) { self.OnFailed({id}, "cancelled"); }, id});
}

void LocalStore::Complete(std::string id) {
    const StoreProduct* product = Find(id);
    if (!product) return OnFailed({id}, "unknown product");
    if (!failure.empty()) return OnFailed(*product, failure);

    std::string transactionId = "local-" + RandomId();
    OpenTransactions open = ReadTransactions();
    open[transactionId] = id;
    // Saved before it is delivered: if the game ends before Confirm, the next Start finds the
    // transaction and delivers it again.
    PreferenceStore::Set(transactionsKey, ToJson(open));
    Deliver(transactionId);
}

void LocalStore::Deliver(std::string transactionId) {
    OpenTransactions open = ReadTransactions();
    auto transaction = open.find(transactionId);
    // It may have been confirmed between the deferred call in Start and now.
    if (transaction == open.end()) return;
    const StoreProduct* product = Find(transaction->second);
    // A product that is no longer in the catalogue is still delivered, with nothing but its id, so
    // that the purchase is not lost.
    OnPurchased({transactionId, product ? *product : StoreProduct{transaction->second}});
}

void LocalStore::Confirm(const std::string& transactionId) {
    OpenTransactions open = ReadTransactions();
    // An unknown id, or one that is confirmed twice, changes nothing and causes no write.
    if (open.erase(transactionId) > 0) PreferenceStore::Set(transactionsKey, ToJson(open));
}
