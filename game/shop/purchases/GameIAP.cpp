#include "game/shop/purchases/GameIAP.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Services.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

void GameIAP::Init() {
    if (!Services::store) return;
    std::vector<StoreProduct> catalogue;
    for (const IAPProduct& product : BaseData::Instance().ShopData().productCatalogue.Products)
        if (auto offer = GetData(product)) catalogue.push_back({product.id, std::round(double(offer->priceValue) * 100) / 100});
    Services::store->Start(std::move(catalogue));
}

void GameIAP::Purchase(const IAPProduct* product, Action<> onBought) {
    if (!product || !Services::store) return Log::Error("[IAP] Product null");
    if (!MenuManager::CheckConectInternet(true)) return;
    std::shared_ptr<IShop> offer = GetData(*product);
    if (!offer || !offer->CanBuyAndShowNotiIAP(product->name)) return;
    productName = product->name;
    callback = std::move(onBought);
    if (PanelLoading::Instance()) PanelLoading::Instance()->ShowMiniLoading(15);
    GameAnalytics::IAPClick(product->name, product->id);
    Services::store->Purchase(product->id);
}
void GameIAP::InvokeCallback(const IAPProduct& product) {
    if (product.name != productName) return;
    productName.clear();
    std::exchange(callback, {})();
}

std::shared_ptr<IShop> GameIAP::GetData(const IAPProduct& product) const {
    for (auto& offer : BaseData::Instance().ShopData().GetOffers())
        if (offer->productNameId == product.name) return offer;
    Log::Error("[GameIAP] GetData not found product {}", product.name);
    return nullptr;
}

std::string GameIAP::GetProductId(const std::string& productName) const {
    if (productName.empty()) return {};
    const IAPProduct* product = BaseData::Instance().ShopData().productCatalogue.FindByName(productName);
    if (!product) Log::Error("Can not fund product by name: {}", productName);
    return product ? product->id : std::string();
}

std::string GameIAP::GetLocalizePriceString(const std::string& productId, const std::string& priceDefault) const {
    if (!Services::store || !Services::store->IsReady()) return priceDefault;
    const StoreProduct* product = Services::store->Find(productId);
    return product ? product->priceText : std::string();
}
