// Grants the paid tracks of battle passes.
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/BattlePassData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/purchases/ProductFamily.hpp"

static BattlePassUserData& PassOf(PurchaseGrant& grant, BattlePassType type) {
    return grant.save.ShopRoamingData().GetBattlePass(type);
}

// One product serves all levels of the account pass: it unlocks the paid track of the player's current level.
static void GrantAccountPass(PurchaseGrant& grant) {
    BattlePassLevelUserData& level = PassOf(grant, BattlePassType::Account).GetCurrentLevel();
    if (auto row = level.GetLocalData()) grant.rewards = row->itemRewards;
    level.Buy();
}

static void GrantQuestPass(PurchaseGrant& grant) { PassOf(grant, BattlePassType::Quests).GetCurrentLevel().Buy(); }

static void GrantHero4Path(PurchaseGrant& grant) { PassOf(grant, BattlePassType::Hero4).GetLevel(0).Buy(); }

// The number in the product's name is that of the chapter, and also the value of its BattlePassType.
template <ChapterMode mode> static void GrantCampaignPass(PurchaseGrant& grant) {
    PassOf(grant, BattlePassType(grant.number)).GetLevel(int(mode)).Buy();
}

static void GrantQuestPassPlus(PurchaseGrant& grant) {
    constexpr int levelsAhead = 10;
    BattlePassLevelUserData& level = PassOf(grant, BattlePassType::Quests).GetCurrentLevel();
    level.Buy();
    level.AddPoint(levelsAhead * ConfigConstants::Instance().QuestBattlePassExpPerLevel, true);
}

AT_START(ProductFamily::Add("Level Pass", GrantAccountPass));
AT_START(ProductFamily::Add("Campaign Pass {} Normal", 4, GrantCampaignPass<ChapterMode::Normal>));
AT_START(ProductFamily::Add("Campaign Pass {} Hard", 4, GrantCampaignPass<ChapterMode::Hard>));
AT_START(ProductFamily::Add("Campaign Pass {} Nightmare", 4, GrantCampaignPass<ChapterMode::Nightmare>));
AT_START(ProductFamily::Add("Hero 4 Path", GrantHero4Path));
AT_START(ProductFamily::Add("qx.battlepass.season1", GrantQuestPass));
AT_START(ProductFamily::Add("qx.battlepass.plus.season1", GrantQuestPassPlus));
