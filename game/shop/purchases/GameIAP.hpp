#pragma once
#include "engine/core/Action.hpp"
#include "game/core/Singleton.hpp"
#include "game/ui/PanelLoading.hpp"

class IShop;
struct IAPProduct;

// Starts purchases for real money. PurchaseCompletion.cpp grants what was bought.
class GameIAP : public Singleton<GameIAP> {
public:
    void Init();
    bool IsInitialized() const;

    // The callback gets true when the product is bought and granted, and false if another product is granted first. If the
    // purchase is refused or fails, the player is told why, and the callback is not called. A new purchase replaces the pending
    // one. The callback is an Action and not an Answer, which would be dropped if midnight reopened the screen meanwhile: the
    // screen must still learn that its offer is sold.
    void Purchase(const IAPProduct* product, Action<bool> callback);
    void Purchase(const IShop& offer, Action<> onBought);  // for callers that only act on success
    void InvokeCallback(const IAPProduct* product);        // calls Purchase's callback; null ends the pending purchase
    void EndWait() { wait.reset(); }                       // hides the loading indicator; call it when the store has answered

    std::shared_ptr<IShop> GetData(const IAPProduct& product) const;  // the offer that belongs to the product
    std::string GetProductId(const std::string& productName) const;   // empty if the catalogue lacks it
    // The price as the store formats it. Returns priceDefault until the store has answered, and nothing for a product that it
    // does not sell.
    std::string GetLocalizePriceString(const std::string& productId, const std::string& priceDefault) const;
    std::string GetTitleProduct(const IAPProduct& product) const;

private:
    std::string productName;  // name of the product whose purchase is pending
    Action<bool> callback;
    PanelLoading::Wait wait;
};
