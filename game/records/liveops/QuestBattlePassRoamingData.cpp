/*
 * Restarts the quests of the season pass: the daily ones each day, the weekly ones each week, and
 * both when a season begins. Points earned as items go straight to the pass progress, while this
 * record keeps the quests and their restart times.
 */
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

GRANTS_ITEMS(QuestBattlePassPoint, [](const BaseItem& reward, const std::string&) {
    QuestPass::Progress().AddPoint(reward.quantity, true);
    return DataUtility::Granted{&PlayerSave().ShopRoamingData()};
});

void QuestBattlePassRoamingData::ResetData() {
    BaseQuest& daily = BaseQuestManager::QuestBattlePassDaily();
    daily.BeginAnew();
    BaseQuestManager::QuestBattlePassWeekly().BeginAnew();
    // The season may begin after the day's present was claimed.
    daily.TriggerQuest(QuestTagetType::CheckInClaimReward, PlayerSave().CheckInRoamingData().ClaimedToday(), false);
    SaveData(false, false);
}

void QuestBattlePassRoamingData::RefreshData() {
    // Without a synced clock a wrong device date could restart the quests early, so nothing is
    // changed until the time is known.
    if (!GameSetup::Time().IsSyncedTime()) return;
    if (ResetTime::BeginDay(timeResetDaily)) BaseQuestManager::QuestBattlePassDaily().BeginAnew();
    if (ResetTime::BeginWeek(timeResetWeekly)) BaseQuestManager::QuestBattlePassWeekly().BeginAnew();
    ResetTime::BeginDay(timeCheckInWeekly);
    SaveData(false, false);
}
