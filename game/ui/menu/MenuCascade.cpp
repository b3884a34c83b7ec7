// The popups that the main menu opens by itself. Each pass through the list opens at most one. AnalyticsRoamingData counts
// how often each was shown: some open once for each save, others once each time the game is started.
#include "engine/core/AtStart.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/ui/Aim.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/RewardsTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/Singleton.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/menu/UIBaseBadge.hpp"

// When another save is loaded, forgets the last victory, so that no popup refers to it.
AT_START(SaveCompanions::Add([] { MenuSceneManager::HasVictoryBattle.reset(); }));

bool MenuSceneManager::TimeShowPopupAvaiable() { return Clock::now > 30; }

static bool IsFree() {
    Ref<MenuManager> screens = MenuManager::Instance();
    return screens && GameSetup::Instance() && screens->IsShowingMainMenu() && !BattleManager::Instance();
}

// Grants what the player has bought or earned in events, but can no longer claim there. All grants use the same popup, so the
// next one waits until the player has closed it.
bool MenuSceneManager::HandOverOwed() {
    Aim::Interrupt();
    EventOnlineRoamingData& events = PlayerSave().EventOnlineRoamingData();
    // Waits for the list of events before it grants unclaimed rewards, so that these count towards the quests of a new season.
    bool areEventsKnown = GameRemoteConfig::Instance().IsSyncData() || !GameSetup::IsNetworkAvailable();
    EventHero4UserData& hero = events.eventHero4UserData;
    bool isGranted = (!hero.IsPath() && hero.HandOverPreOrder()) || (areEventsKnown && events.HandOverUnclaimed());
    if (isGranted) HandOverRest();
    return isGranted;
}
Routine MenuSceneManager::HandOverRest() {
    co_await Until(&IsFree);
    // A player who has closed the popup without choosing a reward is asked again when the menu is next loaded.
    if (!PlayerSave().EventOnlineRoamingData().eventHero4UserData.AwaitsChoice()) HandOverOwed();
}

// Called when the list of events arrives, which shows what has ended. Under the loading screen nothing is granted, because
// another menu may be about to replace this one and its popups. That menu then grants the rewards as soon as it is free.
void MenuSceneManager::HandleOnEventsKnown() {
    bool isCovered = PanelLoading::Instance() && PanelLoading::Instance()->IsLoadingShowing();
    if (IsFree() && !isCovered) HandOverOwed();
}

void MenuSceneManager::OnShowedPopup() {
    if (!IsFree()) return;
    if (PlayerSave().CampaignRoamingData().HasNews())
        return MenuManager::Instance()->TellNews({this, &MenuSceneManager::OnShowedPopup});
    if (!HandOverOwed() && !ShowPremiumReward() && !ShowAfterVictory() && !ShowEvent()) ShowOffer();
    HasVictoryBattle.reset();
}

// Returns true if the screen opens, which ends this pass through the list of popups.
bool MenuSceneManager::Open(PanelType type, Then then, const std::any& data) {
    if (!ScreenEntry::Of(type).CanEnter(false)) return false;
    Aim::Interrupt();
    Action<> onClose = then == Then::Again ? Action<>(this, &MenuSceneManager::OnShowedPopup) : Action<>();
    return bool(MenuManager::Instance()->ShowPanel(type, data, {}, onClose));
}

static bool IsNewInSave(const std::string& key) { return PlayerSave().AnalyticsRoamingData().CanShowPopup(key); }
static bool IsNewInRun(const std::string& key) { return PlayerSave().AnalyticsRoamingData().CanShowPopupNotSave(key); }

bool MenuSceneManager::ShowPremiumReward() {
    SettingRoammingData& settings = PlayerSave().SettingRoammingData();
    if (!TimeShowPopupAvaiable() || !GameSetup::IsPremium() || settings.premiumClaimed) return false;
    settings.premiumClaimed = true;
    settings.SaveData(false, false);
    BaseItems rewards = BaseData::Instance().RewardsData().GetPremiumVersionReward();
    if (rewards.empty()) return false;
    DataUtility::AddData(rewards, "premium_version", true);
    MenuManager::Instance()->ShowPopupGetReward(rewards, {this, &MenuSceneManager::OnShowedPopup},
                                                GameLocalize::GetText("common/premium_version_reward"));
    return true;
}

bool MenuSceneManager::ShowAfterVictory() {
    if (!HasVictoryBattle) return false;
    int stage = *HasVictoryBattle;
    if (IsNewInSave("popuprating") &&
        stage >= GameRemoteConfig::Instance().GetValue("rating_require_map", ConfigConstants::Instance().RequireMapShowRating) &&
        Open(PanelType::PopupRating, Then::End, true))
        return true;
    if (PlayerSave().CheckInRoamingData().CanShowNoti() && IsNewInRun("first_show_checkin") &&
        Open(PanelType::PanelDailyLogin, Then::Again))
        return true;
    return IsNewInSave("popupcommunity") && stage >= ConfigConstants::Instance().RequireMapShowCommunity &&
        Open(PanelType::PopupCommunity, Then::End);
}

bool MenuSceneManager::ShowEvent() {
    if (TimeShowPopupAvaiable() && buttonGacha->GetInChildren<UIBaseBadge>()->IsShown() && IsNewInRun("gacha_reward") &&
        Open(PanelType::PanelGacha, Then::End))
        return true;
    return IsNewInSave("paneleventhero4") && PlayerSave().EventOnlineRoamingData().eventHero4UserData.CanShowEvent() &&
        Open(PanelType::PanelEventHero4, Then::End);
}

bool MenuSceneManager::ShowOffer() {
    if (!TimeShowPopupAvaiable()) return CheckAndShowPopupRuneBundle();  // in the first 30 seconds, no other offer opens
    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    if (PlayerSave().EventOnlineRoamingData().leonardBundleUserData.CanShowLeonardBundle() &&
        IsNewInRun("first_show_leonard_flash_sale") && Open(PanelType::PopupLeonardBundle, Then::Again))
        return true;
    if (shop.CanShowNonpayUser() && IsNewInRun("first_show_nonpay_user") && Open(PanelType::PopupNonpayUser, Then::Again))
        return true;
    if (MathUtility::GetBool() && ShowFlashSale()) return true;
    if (CheckAndShowPopupRuneBundle()) return true;
    auto showPack = [&](ShopTabType pack, Then then) {
        return shop.CanShowFeaturedPack(pack) && IsNewInRun(LowerNameOf(pack)) && Open(PanelType::PopupFeaturedPack, then, pack);
    };
    if (MathUtility::GetBool() && showPack(ShopTabType::Featured_Starter_Pack, Then::Again)) return true;
    if (showPack(ShopTabType::Featured_Expert_Pack, Then::End)) return true;
    return buttonShop->GetInChildren<UIBaseBadge>()->IsShown() && MathUtility::GetBool() && IsNewInRun("shop") &&
        Open(PanelType::PanelShop, Then::End);
}

bool MenuSceneManager::ShowFlashSale() {
    const auto& sales = PlayerSave().ShopRoamingData().flashSales;
    for (int i = int(sales.size()) - 1; i >= 0; i--) {
        std::shared_ptr<FlashSaleUserData> sale = sales[size_t(i)];
        auto row = sale && sale->CanShow() ? sale->GetLocalData() : nullptr;
        if (row && IsNewInRun(row->ProductID())) return Open(PanelType::PopupFlashSale, Then::Again, sale->id);
    }
    return false;
}

bool MenuSceneManager::CheckAndShowPopupRuneBundle() {
    RuneBundleUserData& bundle = PlayerSave().ShopRoamingData().runeBundle;
    return bundle.canActive && GameRemoteConfig::Instance().IsSyncData() && DataUtility::CanGachaRune(false) &&
        bundle.CanShowBundles() && IsNewInRun("first_show_rune_flash_sale") && Open(PanelType::PopupRuneBundle, Then::Again);
}
