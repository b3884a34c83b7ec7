#pragma once
#include "engine/core/Action.hpp"
#include "game/core/Singleton.hpp"

class IShop;
struct IAPProduct;

// Purchases for real money.
class GameIAP : public Singleton<GameIAP> {
public:
    void Init();

    // Asks the store for a product. The call runs when it has been bought and granted; who cannot buy it is told why.
    void Purchase(const IAPProduct* product, Action<> onBought);
    void InvokeCallback(const IAPProduct& product);  // it has been

    std::shared_ptr<IShop> GetData(const IAPProduct& product) const;  // the offer that it pays for
    std::string GetProductId(const std::string& productName) const;   // empty when the catalogue lacks it
    // As the store writes it; the given text until the store answers, empty for what it does not sell.
    std::string GetLocalizePriceString(const std::string& productId, const std::string& priceDefault) const;

private:
    std::string productName;  // what the player is buying now
    Action<> callback;
};
