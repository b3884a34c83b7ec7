#include "game/records/liveops/QuestBattlePassRoamingData.hpp"

#include "game/config/shop/BattlePassType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

REGISTER_RECORD(QuestBattlePassRoamingData);
GRANTS_ITEMS(QuestBattlePassPoint, [](const BaseItem& reward, const std::string&) {
    ShopRoamingData& record = PlayerSave().ShopRoamingData();
    record.GetBattlePass(BattlePassType::Quests).GetCurrentLevel().AddPoint(reward.quantity, true);
    return DataUtility::Granted{&record};
});

void QuestBattlePassRoamingData::ResetData() {
    BaseQuestManager::QuestBattlePassDaily().BeginAnew();
    BaseQuestManager::QuestBattlePassWeekly().BeginAnew();
    SaveData(false, false);
}

void QuestBattlePassRoamingData::RefreshData() {
    if (!GameSetup::Time().IsSyncedTime()) return;
    if (ResetTime::BeginDay(timeResetDaily)) BaseQuestManager::QuestBattlePassDaily().BeginAnew();
    if (ResetTime::BeginWeek(timeResetWeekly)) BaseQuestManager::QuestBattlePassWeekly().BeginAnew();
    ResetTime::BeginDay(timeCheckInWeekly);
    SaveData(false, false);
}
