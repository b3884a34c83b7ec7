// Grants the purchases that the store reports. A transaction is confirmed only when its rewards are on disk, and its id is
// saved with them. So if the game is killed in between, the store reports the purchase again, and it is not granted twice.
#include "engine/services/Later.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/Services.hpp"
#include "engine/ui/Focus.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/shop/IAPRoammingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/shop/purchases/ProductFamily.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupItemSelectTypeData.hpp"

static const IAPProduct* CatalogueProduct(const StoreProduct& product) {
    return BaseData::Instance().ShopData().productCatalogue.FindById(product.id);
}

static void StoreAndConfirm(const StoreTransaction& transaction) {
    PlayerSave().StoreData();
    if (PreferenceStore::Flush() && Services::store) Services::store->Confirm(transaction.id);
}

static constexpr auto ChooseAndComplete = [](GameSetup& game, const StoreTransaction& transaction, const std::string& key,
                                             const BaseItem& choice) {
    PlayerSave().EquipmentSelectRoamingData().SetItem(key, choice);
    CallLater(0, {game, &GameSetup::HandlePurchaseCompleted, transaction});
};

// Asks the player to choose a reward again if the choice was lost between payment and delivery, for instance in a crash. The
// transaction stays open until then.
static bool AskForMissingChoice(GameSetup& game, const StoreTransaction& transaction, const IShop& offer,
                                const std::string& source) {
    for (int i = 0; i < int(offer.itemRewards.size()); i++) {
        const std::shared_ptr<BaseItem>& reward = offer.itemRewards[size_t(i)];
        if (!IsItemSelect(reward->type) || DataUtility::CanClaimItemSelect(source, false, 0, i)) continue;
        if (!MenuSceneManager::Instance()) {
            CallLater(1, {game, &GameSetup::HandlePurchaseCompleted, transaction});
            return true;
        }
        Action<const BaseItem&> choose{game, ChooseAndComplete, transaction, DataUtility::GetKeyItemSelect(source, 0, i)};
        bool isHero = reward->type == ItemType::ExpHeroSelect;
        MenuManager::Instance()->ShowPanel(isHero ? PanelType::PopupExpHeroSelect : PanelType::PopupItemSelectType,
                                           PopupItemSelectTypeData{reward, nullptr, choose});
        return true;
    }
    return false;
}

// Whether the player is fighting. If so, a short notice takes the place of a popup, which would get in the way of the fight.
static bool IsFighting() {
    Ref<BattleManager> battle = BattleManager::Instance();
    return battle && battle->isPlaying && !battle->isComplete && !MenuManager::Instance()->GetPanelTop();
}

// For purchases reported at the start, before there is a menu: waits until the main menu is shown without any other screen.
static void ThankInMenu(GameSetup& game, const BaseItems& rewards, const std::string& thanks) {
    Ref<MenuSceneManager> menu = MenuSceneManager::Instance();
    bool isFree = menu && MenuManager::Instance()->IsShowingMainMenu() && !PanelLoading::Instance()->IsLoadingShowing();
    if (isFree) MenuManager::Instance()->ShowPopupGetReward(rewards, {*menu, &MenuSceneManager::OnShowedPopup}, thanks);
    else CallLater(0.5, {game, [](auto& game, const auto&... what) { ThankInMenu(game, what...); }, rewards, thanks});
}

void GameSetup::HandlePurchaseCompleted(const StoreTransaction& transaction) {
    const StoreProduct& bought = transaction.product;
    const IAPProduct* product = CatalogueProduct(bought);
    const ProductFamily* family = product ? ProductFamily::Find(product->name) : nullptr;
    std::shared_ptr<IShop> offer = family ? GameIAP::Instance().GetData(*product) : nullptr;
    if (!offer) {  // leaves the purchase unconfirmed, since a later version of the game may know the product
        Log::Error("Not implement: {}", product ? product->name : bought.id);
        PurchaseFailedHandler(bought, "unknown product");
        // Passes a product without a name: null would end the pending purchase, which is for another product and may still
        // succeed.
        IAPProduct nameless{bought.id};
        return GameIAP::Instance().InvokeCallback(&nameless);
    }

    GameIAP::Instance().EndWait();
    BaseRoamingData& save = PlayerSave();
    IAPRoammingData& owned = save.IAPRoammingData();
    if (!owned.canSaveData) return;  // another player's save is shown, which must not get the purchase
    if (std::ranges::count(owned.transactionIds, transaction.id)) return StoreAndConfirm(transaction);
    if (AskForMissingChoice(*this, transaction, *offer, product->name)) return;

    Focus::LetGo();
    PurchaseGrant grant{save, *product, *offer, family->number, offer->itemRewards};
    if (family->settle) family->settle(grant);
    save.ShopRoamingData().productIdsPurchase.push_back(product->id);
    BaseItems rewards = DataUtility::CheckAndConvertItemSelect(grant.rewards, product->name);
    BaseItems granted = DataUtility::AddData(rewards, "buy_" + product->name, true);
    owned.transactionIds.push_back(transaction.id);
    owned.AddProduct(product->id);
    StoreAndConfirm(transaction);

    PlayerService::Instance().ResetTimeAutoBackup();
    PlayerService::Instance().AutoBackupData();
    GameAnalytics::SendIAPRevenue(bought.id, bought.price, bought.currency);
    GameAnalytics::LogUserProperty("total_purchase", fmt::format("{}", save.ShopRoamingData().GetEstTotalPurchase()));
    if (grant.showPopup) {
        BaseItems shown = DataUtility::OptimalBaseItem(granted);
        std::string thanks =
            GameLocalize::GetTextFormat("common/product_success", {GameIAP::Instance().GetTitleProduct(*product)});
        if (IsFighting()) NotificationManager::Instance()->SetDataReward(shown);
        else if (MenuManager::Instance()) MenuManager::Instance()->ShowPopupGetReward(shown, {}, thanks);
        else ThankInMenu(*this, shown, thanks);
    }
    GameIAP::Instance().InvokeCallback(product);
    PostEvent(this, EventID::RefreshPanelMenu);
}

void GameSetup::PurchaseFailedHandler(const StoreProduct& failed, const std::string& message) {
    GameIAP::Instance().EndWait();
    GameAnalytics::EventPurchaseFail(message);
    if (!MenuManager::Instance()) return;
    const IAPProduct* product = CatalogueProduct(failed);
    std::string title = product ? GameIAP::Instance().GetTitleProduct(*product) : failed.id;
    std::string text = GameLocalize::GetTextFormat("common/product_fail", {title});
    if (IsFighting()) return MenuManager::Instance()->ShowNotification(text);
    MenuManager::Instance()->ShowPopupInfo(text, GameLocalize::GetText("common/transaction_fail"));
}
