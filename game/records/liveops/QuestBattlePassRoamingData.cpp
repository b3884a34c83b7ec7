#include "game/records/liveops/QuestBattlePassRoamingData.hpp"

#include "game/config/shop/BattlePassType.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

REGISTER_RECORD(QuestBattlePassRoamingData);
GRANTS_ITEMS(QuestBattlePassPoint, [](const BaseItem& reward, const std::string&) {
    ShopRoamingData& record = BaseRoamingData::Instance()->ShopRoamingData();
    record.GetBattlePass(BattlePassType::Quests).GetCurrentLevel().AddPoint(reward.quantity, true);
    return DataUtility::Granted{&record};
});

void QuestBattlePassRoamingData::ResetData() {
    dailyQuests.clear();
    weeklyQuests.clear();
    BaseQuestManager::QuestBattlePassDaily().Reload();
    BaseQuestManager::QuestBattlePassWeekly().Reload();
    SaveData(false, false);
}

void QuestBattlePassRoamingData::RefreshData() {
    const TimeManager& time = GameSetup::Time();
    if (!time.IsSyncedTime()) return;
    auto refresh = [&](QuestUserDatas& quests, int64_t& timeReset, int64_t end, BaseQuest& list) {
        if (timeReset >= time.NowInSeconds()) return;
        timeReset = end;
        quests.clear();
        list.Reload();
    };
    refresh(dailyQuests, timeResetDaily, time.EndTimeOfDaySeconds(), BaseQuestManager::QuestBattlePassDaily());
    refresh(weeklyQuests, timeResetWeekly, time.GetEndTimeOfWeekSeconds(), BaseQuestManager::QuestBattlePassWeekly());
    if (timeCheckInWeekly < time.NowInSeconds()) timeCheckInWeekly = time.EndTimeOfDaySeconds();
    SaveData(false, false);
}
