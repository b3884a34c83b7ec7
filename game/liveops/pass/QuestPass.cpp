#include "game/liveops/pass/QuestPass.hpp"

#include <fmt/core.h>

#include "game/config/BaseData.hpp"
#include "game/config/shop/BattlePassType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

const QuestPass::Rows& QuestPass::AllRows() {
    return BaseData::Instance().ShopData().GetBattlePassData(BattlePassType::Quests).GetOrCreateLevel(0).items;
}
BattlePassLevelUserData& QuestPass::Progress() {
    return PlayerSave().ShopRoamingData().GetBattlePass(BattlePassType::Quests).GetCurrentLevel();
}
int QuestPass::PointsPerLevel() { return ConfigConstants::Instance().QuestBattlePassExpPerLevel; }

std::string QuestPass::ChoiceSource(int row, bool isPaid) {
    return fmt::format("quest_battle_pass_{}_{}", row, isPaid ? "paid" : "free");
}
bool QuestPass::ClaimAll() { return RewardChoice::ClaimPass(Progress(), ChoiceSource); }

int QuestPass::InitLevelPlus(int wanted) { return std::min(std::max(wanted, 1), LevelsLeft()); }

bool QuestPass::BuyLevels(int levels) {
    if (!DataUtility::CanSpentDataShowPopup(GetItemSpent(levels), true)) return false;
    DataUtility::AddSpentData(GetItemSpent(levels), "quest_battle_battle_add_level", true);
    Progress().AddPoint(levels * PointsPerLevel(), true);
    return true;
}
