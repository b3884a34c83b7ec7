// The ways from anywhere to a feature's screen.
#include "game/config/GameMode.hpp"
#include "game/config/UnlockFeatureType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/QuestGoToType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/shop/offers/ShopTabType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

void MenuManager::GoToPanel(QuestGoToType goToType, const std::any& data, Action<> onComplete) {
    using enum PanelType;
    using enum UnlockFeatureType;
    switch (goToType) {
        case QuestGoToType::CampaingCurrent: return OpenWay({PanelCampaign});
        case QuestGoToType::CampaignNormal: return OpenWay({PanelCampaign}, ChapterMode::Normal);
        case QuestGoToType::CampaignHard: return OpenWay({PanelCampaign}, ChapterMode::Hard);
        case QuestGoToType::CampaignNightmare: return OpenWay({PanelCampaign}, ChapterMode::Nightmare);
        case QuestGoToType::UpgradeHero: return OpenWay({PanelHero});
        case QuestGoToType::UpgradeSkill: return OpenWay({PanelHero, PanelUpgradeSkill});
        case QuestGoToType::Tower: return OpenIfUnlocked(Tower_Mode, {PanelTower});
        case QuestGoToType::Enhance: return OpenWay({PanelBlacksmith, PanelEnhance});
        case QuestGoToType::Reforge: return OpenIfUnlocked(UnlockFeatureType::Reforge, {PanelBlacksmith, PanelReforge});
        case QuestGoToType::Promote: return OpenWay({PanelBlacksmith, PanelPromote});
        case QuestGoToType::Gacha: return OpenIfUnlocked(UnlockFeatureType::Gacha, {PanelGacha});
        case QuestGoToType::ShopGold: return OpenWay({PanelShop}, ShopTabType::Currency_Coin);
        case QuestGoToType::DailyDungeon: return OpenIfUnlocked(Endless_Dungeon_Gold_Easy, {PanelDailyDungeon});
        case QuestGoToType::Survival: return OpenIfUnlocked(Survival_Mode, {PanelPvP, PanelSurvival});
        case QuestGoToType::Arena: return OpenArena(false);
        case QuestGoToType::ArenaOptionSelect: return OpenArena(true);
        case QuestGoToType::DailyLogin: return OpenWay({PanelDailyLogin}, data, onComplete);
        case QuestGoToType::NewComerLogin: return OpenWay({PanelNewComer}, 0);
        case QuestGoToType::None: return;
    }
}

void MenuManager::OpenIfUnlocked(UnlockFeatureType feature, std::vector<PanelType> way) {
    if (DataUtility::IsUnlockFeature(feature, true)) OpenWay(std::move(way));
}

void MenuManager::OpenArena(bool withOptions) {
    if (!DataUtility::IsUnlockFeature(UnlockFeatureType::Arena_Mode, true)) return;
    if (PlayerSave().EventOnlineRoamingData().arenaUserData.TimeRemain() > 0) {
        std::vector<PanelType> way{PanelType::PanelPvP, PanelType::PanelArena};
        if (withOptions) way.push_back(PanelType::PopupArenaOptionSelect);
        OpenWay(std::move(way));
    } else if (withOptions) {
        CloseAllMenu();
        ShowSeasonClosed();
    } else OpenWay({PanelType::PanelPvP}, {}, {this, &MenuManager::ShowSeasonClosed});
}
void MenuManager::ShowSeasonClosed() {
    ShowPopupForceComfirm("", GameLocalize::GetText("survival/server_maintain"), {this, &MenuManager::CloseAllMenu});
}

// Opens the screens one after the other, so that closing the last one leads back through the others.
void MenuManager::OpenWay(std::vector<PanelType> way, const std::any& data, Action<> onComplete) {
    CloseAllMenu();
    OpenNext(std::move(way), data, std::move(onComplete));
}
void MenuManager::OpenNext(std::vector<PanelType> way, const std::any& data, Action<> onComplete) {
    PanelType next = way.front();
    way.erase(way.begin());
    if (!way.empty()) onComplete = {this, &MenuManager::OpenNext, way, std::any(), onComplete};
    ShowPanel(next, data, onComplete);
}

void MenuManager::GoToGameMode(GameMode gameMode) {
    switch (gameMode) {
        case GameMode::Campaign: return GoToPanel(QuestGoToType::CampaignNormal);
        case GameMode::Tower: return GoToPanel(QuestGoToType::Tower);
        case GameMode::DailyDungeon: return GoToPanel(QuestGoToType::DailyDungeon);
        case GameMode::Survival: return GoToPanel(QuestGoToType::Survival);
        case GameMode::Arena: return GoToPanel(QuestGoToType::Arena);
        default: Log::Error("[Menumanager] not found gameMode{}", NameOf(gameMode));
    }
}

static bool Require(bool isConnected, bool canShowNoti) {
    if (!isConnected && canShowNoti) NotificationManager::Instance()->RequireConnect();
    return isConnected;
}
bool MenuManager::CheckConnect(bool canShowPopupNoti) { return Require(GameSetup::Time().IsSyncedTime(), canShowPopupNoti); }
bool MenuManager::CheckConectInternet(bool canShowNoti) { return Require(GameSetup::IsNetworkAvailable(), canShowNoti); }
