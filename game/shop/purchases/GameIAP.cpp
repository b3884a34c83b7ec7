/*
 * Gives the store its catalogue, starts purchases and passes their results back to the screen that
 * asked. Products and offers are matched by name, and the offer decides whether it can be bought
 * now. One purchase is pending at a time, held in productName and callback, while wait keeps the
 * loading indicator up. After the store's answer, EndWait hides the indicator and InvokeCallback
 * settles the pending purchase.
 */
#include "game/shop/purchases/GameIAP.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Services.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void GameIAP::Init() {
    if (!Services::store) return;
    std::vector<StoreProduct> catalogue;
    // Products without an offer are left out. Prices are rounded to two decimals: 4.98999977
    // becomes 498.999977, then 499, then 4.99.
    for (const IAPProduct& product : BaseData::Instance().ShopData().productCatalogue.Products)
        if (auto offer = GetData(product)) catalogue.push_back({product.id, std::round(double(offer->priceValue) * 100) / 100});
    Services::store->Start(std::move(catalogue));
}

bool GameIAP::IsInitialized() const { return Services::store && Services::store->IsReady(); }

void GameIAP::Purchase(const IAPProduct* product, Action<bool> onAnswer) {
    if (!product || !Services::store) return Log::Error("[IAP] Product null");
    if (!MenuManager::CheckConectInternet(true)) return;
    std::shared_ptr<IShop> offer = GetData(*product);
    if (!offer || !offer->CanBuyAndShowNotiIAP(product->name)) return;
    // The pending purchase is replaced only after the checks above, so a refused attempt leaves
    // the earlier one in place.
    productName = product->name;
    callback = std::move(onAnswer);
    if (PanelLoading::Instance()) wait = PanelLoading::Instance()->ShowMiniLoading(15);
    GameAnalytics::IAPClick(product->name, product->id);
    Services::store->Purchase(product->id, GetTitleProduct(*product));
}

void GameIAP::Purchase(const IShop& offer, Action<> onBought) {
    // Captures nothing; onBought travels as a bound argument. A false answer is dropped here.
    auto onSuccess = [](GameIAP&, const Action<>& onBought, bool isBought) {
        if (isBought) onBought();
    };
    Purchase(offer.GetProduct(), {this, onSuccess, std::move(onBought)});
}

void GameIAP::InvokeCallback(const IAPProduct* product) {
    Action<bool> waiting = callback;  // copied, since the call may start the next purchase
    // A matching product ends the pending purchase and answers true. Null ends it and answers
    // false. Another product answers false but leaves it pending, so its own answer can still
    // arrive.
    bool isPending = product && product->name == productName;
    if (isPending || !product) {
        // Cleared before the call, or a purchase started inside the callback would be wiped out.
        productName.clear();
        callback = {};
    }
    waiting(isPending);
}

std::shared_ptr<IShop> GameIAP::GetData(const IAPProduct& product) const {
    for (auto& offer : BaseData::Instance().ShopData().GetOffers())
        if (offer->productNameId == product.name) return offer;
    Log::Error("[GameIAP] GetData not found product {}", product.name);
    return nullptr;
}

std::string GameIAP::GetProductId(const std::string& name) const {
    // An empty name is not logged as an error, unlike a name that the catalogue lacks.
    if (name.empty()) return {};
    const IAPProduct* product = BaseData::Instance().ShopData().productCatalogue.FindByName(name);
    if (!product) Log::Error("Can not fund product by name: {}", name);
    return product ? product->id : std::string();
}

std::string GameIAP::GetLocalizePriceString(const std::string& productId, const std::string& priceDefault) const {
    if (!IsInitialized()) return priceDefault;
    const StoreProduct* product = Services::store->Find(productId);
    return product ? product->priceText : std::string();
}

std::string GameIAP::GetTitleProduct(const IAPProduct& product) const {
    std::shared_ptr<IShop> offer = GetData(product);
    std::string title = offer ? offer->Title() : std::string();
    // Falls back to the product's name if there is no offer or its title is empty.
    return title.empty() ? product.name : title;
}
