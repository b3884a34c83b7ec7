// What a purchase for real money grants.
#include "engine/services/Store.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/EventDispatcher.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

static const IAPProduct* Find(const StoreProduct& product) {
    return BaseData::Instance().ShopData().productCatalogue.FindById(product.id);
}
static std::shared_ptr<IShop> OfferOf(const IAPProduct* product) {
    return product ? GameIAP::Instance().GetData(*product) : nullptr;
}

// Other offers are noted in their records, too: that a pack is gone, that a pass runs. They come with the screens that sell them.
static bool IsKnown(const std::shared_ptr<IShop>& offer) {
    const ShopTable& shop = BaseData::Instance().ShopData();
    return offer && (offer == shop.adsIgnore || std::ranges::count(shop.heros, offer));
}

void GameSetup::HandlePurchaseCompleted(const StoreProduct& bought) {
    if (PanelLoading::Instance()) PanelLoading::Instance()->HideLoading();
    const IAPProduct* product = Find(bought);
    std::shared_ptr<IShop> offer = OfferOf(product);
    if (!IsKnown(offer)) return Log::Error("Not implement: {}", bought.id);

    BaseRoamingData& save = *BaseRoamingData::Instance();
    BaseItems rewards = DataUtility::CheckAndConvertItemSelect(offer->itemRewards, product->name);
    BaseItems granted = DataUtility::AddData(rewards, "buy_" + product->name, true);
    save.IAPRoammingData().AddProduct(product->id);
    save.ShopRoamingData().productIdsPurchase.push_back(product->id);
    save.ShopRoamingData().SaveData(false, true);
    PlayerService::Instance().AutoBackupData();
    GameAnalytics::SendIAPRevenue(bought.id, bought.price, bought.currency);
    GameAnalytics::LogUserProperty("total_purchase", fmt::format("{}", save.ShopRoamingData().GetEstTotalPurchase()));
    if (MenuManager::Instance())
        MenuManager::Instance()->ShowPopupGetReward(DataUtility::OptimalBaseItem(granted), {},
                                                    GameLocalize::GetTextFormat("common/product_success", {offer->Title()}));
    GameIAP::Instance().InvokeCallback(*product);
    PostEvent(this, EventID::RefreshPanelMenu);
}

void GameSetup::PurchaseFailedHandler(const StoreProduct& product, const std::string& message) {
    if (PanelLoading::Instance()) PanelLoading::Instance()->HideLoading();
    GameAnalytics::EventPurchaseFail(message);
    std::shared_ptr<IShop> offer = OfferOf(Find(product));
    if (offer && MenuManager::Instance())
        MenuManager::Instance()->ShowPopupInfo(GameLocalize::GetTextFormat("common/product_fail", {offer->Title()}),
                                               GameLocalize::GetText("common/transaction_fail"));
}
