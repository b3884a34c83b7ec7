/*
 * Settles a won campaign stage on the player's save and keeps what the result needs. Settle notes
 * whether this is the first victory, collects the rewards, records stars and completion, adds the
 * items to the save and then prepares a bonus for watching a video. GrantAdsBonus pays that bonus
 * later, from the same CampaignVictory object. The stage itself is read from the shared
 * BattleStartData throughout, so that must still describe the won stage while these methods run.
 */
#include "game/battle/results/CampaignVictory.hpp"

#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/FeatureTable.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/config/modes/BossRaidTable.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/heroes/sets/BaseSetEquipment.hpp"
#include "game/heroes/sets/SetEquipments.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

namespace {
BattleStartData& WonStage() { return BattleStartData::Instance(); }
bool IsNormalStage() { return WonStage().campaignType == CampaignType::Normal; }
bool IsLastStage() { return WonStage().StageID() >= ConfigConstants::Instance().MaxStageInMode; }
// Map numbers count from 0: with 6 open chapters, map 5 is the last.
bool IsEndOfCampaign() { return IsLastStage() && WonStage().MapID() >= GameSetup::OpenChapters() - 1; }

// Returns the list's own item, not a copy, so a change to it shows in the list. Null if there are
// no coins.
std::shared_ptr<BaseItem> FirstCoins(const BaseItems& items) {
    auto found = std::ranges::find_if(items, [](const auto& item) { return item && item->type == ItemType::Coin; });
    return found == items.end() ? nullptr : *found;
}

// Starts the shop offers that belong to the reached stage of the campaign.
void OpenOffers() {
    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    const ShopTable& table = BaseData::Instance().ShopData();
    auto open = [&](const FlashSaleData& offer, FlashSaleUserData& state) {
        bool isReached =
            offer.MapUnlockRequirement().CanActiveRequirment(WonStage().MapID(), WonStage().ChapterMode(), WonStage().StageID());
        // This runs after each victory, replays included, so an offer that is already running or
        // bought must not be started again.
        if (isReached && !state.isActive && !shop.IsPurchased(offer.ProductID())) state.SetActiveFeatured();
    };
    for (const auto& pack : table.featuredDatas) open(*pack, shop.GetFeaturedPack(pack->groupType));
    // A flash sale finds its saved state by its index in the table, a featured pack by its group
    // type.
    for (size_t i = 0; i < table.flashSales.size(); i++) open(*table.flashSales[i], shop.GetFlashSale(int(i)));
}

void ReportAchievements() {
    // Indexed by the value of ChapterMode, so the order here must follow that enum.
    static constexpr QuestTagetType ofMode[] = {QuestTagetType::ClearCampaignChapterNormal,
                                                QuestTagetType::ClearCampaignChapterHard,
                                                QuestTagetType::ClearCampaignChapterNightmare};
    // The next map's number equals the count of chapters cleared up to here: 2 during map 2, and 3
    // once its last stage is won.
    int chaptersCleared = CampaignVictory::NextMap();
    AchievementManager::Instance().TriggerQuest(ofMode[int(WonStage().ChapterMode())], chaptersCleared, true);
    AchievementManager::Instance().TriggerQuest(QuestTagetType::ClearCampaignStage, 1, true);
}
}  // namespace

bool CampaignVictory::HasNext() { return IsNormalStage() && !IsEndOfCampaign(); }
// The last stage of map 2 leads to map 3, stage 0. At the end of the campaign this is a map beyond
// the open ones, so ask HasNext before going there.
int CampaignVictory::NextMap() { return WonStage().MapID() + IsLastStage(); }
int CampaignVictory::NextStage() { return IsLastStage() ? 0 : WonStage().StageID() + 1; }

CampaignVictory CampaignVictory::Settle() {
    BattleStartData& start = WonStage();
    BaseRoamingData& save = PlayerSave();
    GameAnalytics::LogUserProperty(AnalyticsConstants::power, std::to_string(GameData::Instance().GetPower()));
    GameAnalytics::LogStageCurrentProperty();
    const StageData& local = start.GetCurrentStageData();
    StageUserData& stage = start.GetCurrentStageUserData();
    DataUtility::AddSpentData({local.stamina, ItemType::Stamina}, AnalyticsConstants::popup_stage_battle, true);

    CampaignVictory victory;
    // Must be read before AddStar below, which would make a first victory look like a replay.
    // NoteNews and CollectRewards depend on it.
    victory.IsFirstReward = stage.star == 0;
    victory.NoteNews();
    if (victory.IsFirstReward)
        GameAnalytics::LevelUnlock(start.gameMode, save.AnalyticsRoamingData().GetNumberPlay(start.CalculateStageId()) - 1,
                                   start.analyticsBattleId);
    BaseItems itemRewards = victory.CollectRewards(local, stage);
    // Other stage types earn no stars, but are still marked complete below.
    if (IsNormalStage()) {
        victory.stars = start.CalculateStar(true);
        stage.AddStar(victory.stars);
    }
    stage.isComplete = true;
    OpenOffers();

    // From here on the list returned by AddData counts, not itemRewards: the equipment offer and
    // GrantAdsBonus both search it.
    victory.itemConvertReward = DataUtility::AddData(itemRewards, AnalyticsConstants::campaign, true);
    auto piece = std::ranges::find_if(victory.itemConvertReward,
                                      [](const auto& item) { return item && item->type == ItemType::Equipment; });
    // Without equipment among the rewards, the piece from an earlier victory stays on offer.
    if (piece != victory.itemConvertReward.end()) save.CampaignRoamingData().pieceToOffer = **piece;
    victory.OfferAdsBonus(local);
    ReportAchievements();
    save.UnitRoamingData().CheckAndUnlockDavadezu();
    // CollectRewards has already taken the hidden chest from here. If it were not cleared, the
    // next victory would grant it again.
    GameData::Instance().hideCheat = nullptr;
    GameData::Instance().Trigger();
    save.ShopRoamingData().CheckAndActiveReforgeBundle();
    return victory;
}

// Records the features that a first victory has unlocked, as news for the player.
void CampaignVictory::NoteNews() const {
    if (!IsFirstReward) return;
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    UnlockFeatureType feature = BaseData::Instance().FeatureData().GetStagePlaying();
    if (feature != UnlockFeatureType::None && feature != UnlockFeatureType::Raid_Boss) campaign.featuresOpened.push_back(feature);
    ChapterMode mode = WonStage().ChapterMode();
    // Finishing the last open chapter in Normal announces Hard. Nightmare is excluded because no
    // mode follows it.
    if (IsEndOfCampaign() && mode != ChapterMode::Nightmare) campaign.modeOpened = ChapterMode(int(mode) + 1);
}

// Collects copies of the rewards, since the items in the config tables must not change.
BaseItems CampaignVictory::CollectRewards(const StageData& local, StageUserData& stage) {
    BaseItems items = DataUtility::Clone(IsFirstReward ? local.itemFirstReward : local.itemRewards);
    // A stage of another type replaces the list with a random reward, whether or not it is the
    // first victory.
    if (!IsNormalStage()) items = DataUtility::Clone(local.GetRandomReward());
    if (GameData::Instance().hideCheat) {
        // hiddenChest shares the item in the list, which lets the loop below recognise it by
        // pointer.
        hiddenChest = items.emplace_back(std::make_shared<BaseItem>(*GameData::Instance().hideCheat));
        stage.rewardHideChest = true;
    }
    const BattleStartData& start = WonStage();
    int keys = BaseData::Instance()
                   .BossRaidData()
                   .GetBossRaidKeyData(start.ChapterMode())
                   .GetBossRaidKey(start.MapID(), start.StageID(), start.campaignType);
    if (keys > 0 && ConfigConstants::Instance().IsOpenBossRaid)
        items.push_back(std::make_shared<BaseItem>(keys, ItemType::BossRaidKey));
    // Runs after the chest and the keys have been added, so that a set bonus can raise these too.
    for (auto& item : items) {
        const BaseSetEquipment* set = BonusSet(*item);
        if (!set) continue;
        // Compared before `item` is replaced; afterwards hiddenChest is pointed at the
        // replacement, so that it still refers to an entry of the list.
        bool isChest = item == hiddenChest;
        item = set->GetItemReward(item, set->CountHeroActiveSet());
        if (isChest) hiddenChest = item;
    }
    return items;
}

// The first active set that raises the reward wins, so bonuses of several sets do not add up on
// one item. Null means that the reward stays as it is.
const BaseSetEquipment* CampaignVictory::BonusSet(const BaseItem& reward) {
    Ref<BattleManager> battle = BattleManager::Instance();
    const SetEquipments* sets = battle ? battle->GetSetEquipments() : nullptr;
    if (!sets) return nullptr;
    for (const BaseSetEquipment& set : sets->Object().GetAllInChildren<BaseSetEquipment>())
        if (set.Raises(reward) && set.CountHeroActiveSet() > 0) return &set;
    return nullptr;
}

// Offers a video that multiplies the stage's gold, but not the bonus from equipment.
void CampaignVictory::OfferAdsBonus(const StageData& local) {
    const AdsCampaignData* ads = BaseData::Instance().AdsData().GetCampaignData(WonStage().MapID(), WonStage().ChapterMode());
    std::shared_ptr<BaseItem> coins = FirstCoins(IsFirstReward && IsNormalStage() ? local.itemFirstReward : local.itemRewards);
    if (!ads || !coins || !PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::CampaignClear).CanShowAds()) return;
    adsFactor = ads->bonusCoin;
    // The stage's own coins have been paid already, so only the difference is kept: 100 coins with
    // factor 3 give 200 extra. The quantity comes from the config table, which holds no set bonus.
    extraCoin = coins->quantity * (adsFactor - 1);
}

void CampaignVictory::GrantAdsBonus() {
    // Resetting the factor makes a second call do nothing, so the bonus is paid once.
    if (std::exchange(adsFactor, 0) == 0) return;
    PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::CampaignClear).ShowAds();
    std::shared_ptr<BaseItem> coins = FirstCoins(itemConvertReward);
    if (!coins) return;
    // The list gets the new total, while the save receives only the extra: 120 coins paid earlier
    // and 200 extra show as 320.
    coins->quantity += extraCoin;
    DataUtility::AddData({extraCoin, ItemType::Coin}, AnalyticsConstants::ads_clear_campaign, true, true);
}
