// Checks what the player has unlocked, and says what is missing for the rest.
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/arena/ArenaManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/modes/DailyDungeonTable.hpp"
#include "game/config/shop/ShopTabType.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/TicketType.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/GearRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"

// ---- features

bool DataUtility::IsUnlock(int map, ChapterMode chapterMode, int stage) {
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    return campaign.GetOrCreateMap(map).GetOrCreateChapterMode(chapterMode).GetStage(stage).isComplete;
}
bool DataUtility::IsUnlockAndShowNoti(int map, ChapterMode chapterMode, int stage, bool showNoti) {
    bool isUnlocked = IsUnlock(map, chapterMode, stage);
    if (!isUnlocked && showNoti && NotificationManager::Instance())
        NotificationManager::Instance()->UnlockAt(map, chapterMode, stage);
    return isUnlocked;
}

bool DataUtility::IsUnlockFeature(UnlockFeatureType type, bool canShowNoti) {
    return BaseData::Instance().FeatureData().GetOrCreateUnlockFeatureData(type).CheckPassCondition(canShowNoti);
}
std::string DataUtility::GetTextUnlockFeature(UnlockFeatureType type) {
    return BaseData::Instance().FeatureData().GetOrCreateUnlockFeatureData(type).UnlockAt();
}
bool DataUtility::CanGachaRune(bool showNoti) { return IsUnlockFeature(UnlockFeatureType::Rune, showNoti); }
bool DataUtility::CanUnlockReforge(bool showNoti) { return IsUnlockFeature(UnlockFeatureType::Reforge, showNoti); }

static bool PassOrTell(bool isUnlocked, bool showNoti, const char* reason) {
    if (!isUnlocked && showNoti && NotificationManager::Instance())
        NotificationManager::Instance()->SetData(GameLocalize::GetTextTab(reason, "blacksmith"));
    return isUnlocked;
}
bool DataUtility::CanUnlockRefining(bool showNoti) {
    return PassOrTell(PlayerSave().GearRoamingData().isUnlockRefining, showNoti, "lock_refine");
}
bool DataUtility::CanUnlockPromote(bool showNoti) {
    return PassOrTell(PlayerSave().GearRoamingData().isUnlockPromote, showNoti, "lock_promote");
}

// ---- ways into battle

// Offers one more entry, for a video or gems.
static void OfferEntry(int gems, int videos, AdsPlacementType placement, const std::string& source, Action<> enter,
                       bool isSilent = false) {
    GameData& game = GameData::Instance();
    Action<> byVideo{game,
                     [](GameData& game, Action<>& enter) {
                         game.hasShowAdsPlayGame = true;
                         enter();
                     },
                     enter};
    Action<> byGem{game,
                   [](GameData&, int gems, const std::string& source, Action<>& enter) {
                       DataUtility::AddSpentData(BaseItem(gems, ItemType::Gem), source, true);
                       enter();
                   },
                   gems, source, enter};
    MenuManager::Instance()->ShowPanel(PanelType::PopupAdsOrGem,
                                       PopupAdsOrGemData{gems, placement, videos, byVideo, byGem, isSilent});
}
static constexpr int gemsForStamina = 100;

static DailyDungeonUserData& Dungeon(DailyDungeonType type) {
    return PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons(type);
}
void DataUtility::ShowPopupAddDailyDungeon(DailyDungeonType type, Action<bool> onEnter) {
    if (Dungeon(type).numberKeyPaid <= 0) {
        NotificationManager::Instance()->ShowNotEnoughDailyDungeonKey(type);
        return onEnter(false);
    }
    Action<> enter{GameData::Instance(), [](GameData&, Action<bool>& onEnter) { onEnter(true); }, std::move(onEnter)};
    OfferEntry(BaseData::Instance().DailyDungeonData().NumberGemPerRemainPaid, 1, GetAdsPlacementType(type),
               "remain_paid_daily_dungeon", std::move(enter), true);
}
void DataUtility::CanPlayDailyDungeon(Action<> onEnter) {
    DailyDungeonType type = BattleStartData::Instance().dungeonType;
    if (Dungeon(type).numberKey > 0) return onEnter();
    Action<bool> answer{GameData::Instance(),
                        [](GameData&, DailyDungeonType type, Action<>& onEnter, bool isPaid) {
                            if (!isPaid) return;
                            Dungeon(type).AddKey();
                            onEnter();
                        },
                        type, std::move(onEnter)};
    ShowPopupAddDailyDungeon(type, std::move(answer));
}

static bool TellThatAllIsUsed(bool isUsed, bool showNoti) {
    if (isUsed && showNoti) NotificationManager::Instance()->SetData(GameLocalize::GetTextTab("quantity_reached", "gacha"));
    return isUsed && showNoti;
}

static SurvivalUserData& Survival() { return PlayerSave().EventOnlineRoamingData().survivalUserData; }
void DataUtility::CanPlaySurvival(Action<> onEnter) {
    if (Survival().CanUseStamina()) return onEnter();
    if (Survival().CanShowAdsStamina()) return ShowAdsSurvivalStanima(std::move(onEnter), false);
    NotificationManager::Instance()->ShowNotEnoughSurvivalStamina();
}
void DataUtility::ShowAdsSurvivalStanima(Action<> onEnter, bool showNoti) {
    if (TellThatAllIsUsed(!Survival().CanShowAdsStamina(), showNoti)) return;
    Action<> enter{GameData::Instance(), [](GameData&, Action<>& onEnter) { Survival().ShowAdsStamina(onEnter); },
                   std::move(onEnter)};
    OfferEntry(gemsForStamina, Survival().GetNumberRemainShowAdsStamina(), AdsPlacementType::SurvivalStamina, "survival_stamina",
               std::move(enter));
}

static ArenaUserData& Arena() { return PlayerSave().EventOnlineRoamingData().arenaUserData; }
void DataUtility::CanPlayArena(Action<bool> onEnter) {
    if (PlayerSave().CurrencyRoammingData().arenaStamina > 0) return onEnter(true);
    if (Arena().CanShowAdsStamina()) return ShowAdsArenaStanima(std::move(onEnter), false);
    NotificationManager::Instance()->ShowNotEnough(ItemType::ArenaStamina);
}
void DataUtility::ShowAdsArenaStanima(Action<bool> onEnter, bool showNoti) {
    if (TellThatAllIsUsed(!Arena().CanShowAdsStamina(), showNoti)) return;
    Action<> enter{GameData::Instance(),
                   [](GameData&, Action<bool>& onEnter) {
                       Arena().ShowAdsStamina();
                       onEnter(false);
                   },
                   std::move(onEnter)};
    OfferEntry(gemsForStamina, Arena().GetNumberRemainShowAdsStamina(), AdsPlacementType::ArenaStamina, "arena_ads_stamina",
               std::move(enter));
}

void DataUtility::TryHero(UnitType unitType) {
    GameData::Instance().unitTryHero = unitType;
    ModeUtility::EnterBattle(GameMode::TryHero);
}

void DataUtility::ShowPopupPause(bool isForce) {
    if (!BattleManager::Instance() || BattleManager::Instance()->isEnded) return;
    Ref<ArenaManager> arena = ArenaManager::Instance();
    if (BattleStartData::Instance().gameMode == GameMode::Arena && arena)
        MenuManager::Instance()->ShowPopupYesNoTitle(GameLocalize::GetTextTab("quit_battle_arena", "arena"),
                                                     {arena.Get(), &ArenaManager::OnComplete, BattleResultType::Lose});
    else if (!PanelLoading::Instance()->IsLoadingShowing())
        MenuManager::Instance()->ShowPanel(PanelType::PopupPause, {}, {}, {}, isForce);
}

// ---- placements of rewarded videos, and their names in analytics

AdsPlacementType DataUtility::GetAdsPlacementType(DailyDungeonType dungeonType) {
    if (NameOf(dungeonType).empty()) {
        Log::Error("GetAdsPlacementType not found dungeonType:{}", int(dungeonType));
        return AdsPlacementType::DailyDungeonGold;
    }
    return AdsPlacementType(int(AdsPlacementType::DailyDungeonGold) + int(dungeonType));
}
AdsPlacementType DataUtility::GetAdsPlacementType(TicketType ticketType) {
    switch (ticketType) {
        case TicketType::Premium: return AdsPlacementType::PremiumTicket;
        case TicketType::Skull: return AdsPlacementType::SkullTicket;
        case TicketType::Rune: return AdsPlacementType::RuneTicket;
        case TicketType::Normal: return AdsPlacementType::NormalTicket;
        default:
            Log::Error("[DataUtility] GetAdsPlacementType not found {}", NameOf(ticketType));
            return AdsPlacementType::NormalTicket;
    }
}
TriggerAdsType DataUtility::GetTriggerAdsType(TicketType ticketType) {
    switch (ticketType) {
        case TicketType::Premium: return TriggerAdsType::GachaPremium;
        case TicketType::Skull: return TriggerAdsType::GachaSkull;
        case TicketType::Rune: return TriggerAdsType::GachaRune;
        case TicketType::Normal: return TriggerAdsType::GachaNormal;
        default:
            Log::Error("[DataUtility] GetTriggerAdsType not found {}", NameOf(ticketType));
            return TriggerAdsType::GachaNormal;
    }
}
AdsPlacementType DataUtility::GetAdsPlacementType(TriggerAdsType triggerAdsType) {
    if (triggerAdsType == TriggerAdsType::MainMenu) return AdsPlacementType::MainMenu0;
    if (triggerAdsType == TriggerAdsType::ShopGold) return AdsPlacementType::ShopCoin;
    std::optional<AdsPlacementType> placement = Parse<AdsPlacementType>(NameOf(triggerAdsType));
    if (!placement) Log::Error("Can not implement: {}", int(triggerAdsType));
    return placement.value_or(AdsPlacementType::Default);
}

ShopTabType DataUtility::GetShopGroupType(ItemType itemType) {
    switch (itemType) {
        case ItemType::Gem: return ShopTabType::Currency_Gem;
        case ItemType::Coin: return ShopTabType::Currency_Coin;
        case ItemType::Stamina: return ShopTabType::Currency_Stamina;
        default: return ShopTabType::MonthlyPack;
    }
}
