#pragma once
#include "engine/core/Action.hpp"
#include "game/core/Singleton.hpp"

class IShop;
struct IAPProduct;

// Starts purchases for real money. PurchaseCompletion.cpp grants them.
class GameIAP : public Singleton<GameIAP> {
public:
    void Init();
    bool IsInitialized() const;

    // The callback gets true once the product is bought and granted, and false when another product completes meanwhile.
    // A refused or failed purchase tells the player why and calls nothing. A new purchase replaces the pending one.
    // No Answer: a screen that midnight switches off and on meanwhile must still learn that its offer is sold.
    void Purchase(const IAPProduct* product, Action<bool> callback);
    void Purchase(const IShop& offer, Action<> onBought);  // for callers that only act on success
    void InvokeCallback(const IAPProduct* product);        // null: the pending purchase will not complete

    std::shared_ptr<IShop> GetData(const IAPProduct& product) const;  // the offer that it pays for
    std::string GetProductId(const std::string& productName) const;   // empty when the catalogue lacks it
    // As the store writes it; the given text until the store answers, empty for what it does not sell.
    std::string GetLocalizePriceString(const std::string& productId, const std::string& priceDefault) const;
    std::string GetTitleProduct(const IAPProduct& product) const;

private:
    std::string productName;  // of the pending purchase
    Action<bool> callback;
};
