/*
 * Answers the questions of the pass screens from two sources: the shop table for the rows and the
 * player's save for points and ownership. No level is stored; it is worked out from the points, so
 * buying levels simply adds points. A purchase checks the season first, then the gems, and only
 * then spends and adds.
 */
#include "game/liveops/pass/QuestPass.hpp"

#include <fmt/core.h>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

const QuestPass::Rows& QuestPass::AllRows() {
    return BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Quests).GetOrCreateLevel(0).items;
}
BattlePassLevelUserData& QuestPass::Progress() {
    return PlayerSave().ShopRoamingData().GetBattlePass(BattlePassType::Quests).GetCurrentLevel();
}
bool QuestPass::CheckOpen() {
    bool isOpen = PlayerSave().EventOnlineRoamingData().eventQuestBattlePass.IsOpen();
    if (!isOpen) NotificationManager::Instance()->SetData(GameLocalize::EventEnded());
    return isOpen;
}
bool QuestPass::IsOver() { return PlayerSave().EventOnlineRoamingData().eventQuestBattlePass.IsOver(); }
int QuestPass::PointsPerLevel() { return ConfigConstants::Instance().QuestBattlePassExpPerLevel; }

// Row 3 of the paid track gives "quest_battle_pass_3_paid". Picks are stored under this key, so a
// new format would no longer find the picks already made.
std::string QuestPass::ChoiceSource(int row, bool isPaid) {
    return fmt::format("quest_battle_pass_{}_{}", row, isPaid ? "paid" : "free");
}
bool QuestPass::ClaimAll() { return RewardChoice::ClaimPass(Progress()); }

// The upper limit is applied last and wins. With 5 levels left, 0 becomes 1 and 8 becomes 5; with
// none left, the result is 0.
int QuestPass::InitLevelPlus(int wanted) { return std::min(std::max(wanted, 1), LevelsLeft()); }

bool QuestPass::BuyLevels(int levels) {
    if (!CheckOpen() || !DataUtility::CanSpentDataShowPopup(GetItemSpent(levels), true)) return false;
    DataUtility::AddSpentData(GetItemSpent(levels), "quest_battle_battle_add_level", true);
    // Whole levels are added as points, so progress within the current level is kept: at 100
    // points a level, 250 points plus 3 levels is 550, still 50 into a level.
    Progress().AddPoint(levels * PointsPerLevel(), true);
    return true;
}
