/*
 * Distributes one gameplay event to the quest lists that count its target. A fixed table maps each
 * target to its receivers, and TriggerQuest calls them in the listed order. The two lists of the
 * quest pass are defined here and reached through accessors that return their single instances.
 * The daily list also calls back into this class: after it is fed, it reports its completed quests
 * to the pass.
 */
#include "game/liveops/quests/BaseQuestManager.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/liveops/QuestBattlePassTable.hpp"
#include "game/core/Singleton.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/liveops/quests/SurvivalAchievementManager.hpp"
#include "game/liveops/quests/SurvivalQuestManager.hpp"
#include "game/liveops/quests/WeeklyQuestManger.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/NewComerRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"
#include "game/server/services/EventService.hpp"

namespace {
// Shared base of the daily and weekly pass lists. Both write to the same record, and they save
// only when a quest counted the event, so the many reports that match no pass quest cost no save.
class QuestBattlePassQuest : public BaseQuest {
protected:
    explicit QuestBattlePassQuest(const char* source) : BaseQuest({.source = source, .savesWhenTaken = true}) {}
    ISaveRoamingData& SaveRoamingData() override { return PlayerSave().QuestBattlePassRoamingData(); }
};

class QuestBattlePassDailyQuest : public QuestBattlePassQuest, public Singleton<QuestBattlePassDailyQuest> {
public:
    QuestBattlePassDailyQuest() : QuestBattlePassQuest("quest_battle_pass_daily_quest") {}

private:
    const QuestDatas& LocalData() override { return BaseData::Instance().QuestBattlePassData().dailyQuests; }
    QuestUserData& GetQuestUserData(int index) override { return PlayerSave().QuestBattlePassRoamingData().GetDailyQuest(index); }
};

class QuestBattlePassWeeklyQuest : public QuestBattlePassQuest, public Singleton<QuestBattlePassWeeklyQuest> {
public:
    QuestBattlePassWeeklyQuest() : QuestBattlePassQuest("quest_battle_pass_weekly_quest") {}

private:
    const QuestDatas& LocalData() override { return BaseData::Instance().QuestBattlePassData().weeklyQuests; }
    QuestUserData& GetQuestUserData(int index) override {
        return PlayerSave().QuestBattlePassRoamingData().GetWeeklyQuest(index);
    }
};
}  // namespace

BaseQuest& BaseQuestManager::QuestBattlePassDaily() { return QuestBattlePassDailyQuest::Instance(); }
BaseQuest& BaseQuestManager::QuestBattlePassWeekly() { return QuestBattlePassWeeklyQuest::Instance(); }
// The method has the same name as the class, so the leading :: is needed to reach the class.
NewComerDailyQuest& BaseQuestManager::NewComerDailyQuest() { return ::NewComerDailyQuest::Instance(); }

void BaseQuestManager::TriggerQuest(QuestTagetType target, int quantity, bool canSaveData) {
    enum Receiver { Daily, Weekly, Pass, PassWeekly, NewComer, Survival };
    using enum QuestTagetType;
    // PlayTower, for example, goes to the daily, weekly, pass and newcomer lists in that order. A
    // new target needs an entry here, and a new receiver also needs a case in the switch below.
    static const std::unordered_map<QuestTagetType, std::vector<Receiver>> routes = {
        {ClearTowerUpToFloor, {NewComer}},
        {CheckInClaimReward, {Daily, Weekly, NewComer, Pass}},
        {OpenNormalTicketGacha, {Daily, NewComer}},
        {OpenPremiumTicketGacha, {Weekly, NewComer}},
        {PlayArena, {PassWeekly, NewComer}},
        {EnhanceEquipment, {Daily, Weekly, NewComer}},
        {PlaySurvival, {NewComer}},
        {PlayDailyDungeon, {Daily, Weekly, NewComer}},
        {PlayTower, {Daily, Weekly, Pass, NewComer}},
        {CompleteDailyQuest, {Pass}},
        {EnhanceEquipmentToLevel, {NewComer}},
        {TowerClearWave, {NewComer}},
        {WinDailyDungeon, {NewComer}},
        {CheckInNewComer, {NewComer}},
        {SurvivalClearWave, {Survival, NewComer}},
    };
    auto route = routes.find(target);
    if (route == routes.end()) return;
    for (Receiver receiver : route->second) switch (receiver) {
            case Daily: DailyQuestManger::Instance().TriggerQuest(target, quantity, canSaveData); break;
            case Weekly: WeeklyQuestManger::Instance().TriggerQuest(target, quantity, canSaveData); break;
            case Pass: TriggerQuestBattlePass(target, quantity, canSaveData); break;
            // Passes true whatever the caller asked for, so a PlayArena event counted by a weekly
            // pass quest is saved at once.
            case PassWeekly: QuestBattlePassWeekly().TriggerQuest(target, quantity, true); break;
            case NewComer: NewComerDailyQuest().TriggerNewComerQuest(target, quantity, canSaveData); break;
            case Survival: SurvivalQuestManager::Instance().TriggerQuest(target, quantity, canSaveData); break;
        }
}

void BaseQuestManager::TriggerQuestBattlePass(QuestTagetType target, int quantity, bool canSaveData) {
    QuestBattlePassDaily().TriggerQuest(target, quantity, canSaveData);
    QuestBattlePassWeekly().TriggerQuest(target, quantity, canSaveData);
}

void BaseQuestManager::TriggerQuestCompleteDailyQuest() {
    // Sends the current total, not an increment: with three daily quests completed, each report
    // carries 3. A total of 0 is ignored by the quests. Saving is requested even when the daily
    // event itself came with canSaveData false.
    TriggerQuestBattlePass(QuestTagetType::CompleteDailyQuest, DailyQuestManger::Instance().GetQuestComplete(), true);
}

void BaseQuestManager::SaveData() {
    DailyQuestManger::Instance().SaveData();
    WeeklyQuestManger::Instance().SaveData();
    // Saving the daily list is enough for the pass, since the weekly list shares its record.
    if (EventService::Instance().CheckOpenEvent(EventOnlineType::QuestBattlePass, false)) QuestBattlePassDaily().SaveData();
    if (PlayerSave().NewComerRoamingData().IsOpen()) NewComerDailyQuest().SaveData();
}

void BaseQuestManager::CleanData() {
    // Reloads at once, unlike BaseQuest::CleanData, which only marks a list as stale. Progress is
    // kept; only the binding to the record is renewed.
    QuestBattlePassDaily().Reload();
    QuestBattlePassWeekly().Reload();
    NewComerDailyQuest().Reload();
}

void BaseQuestManager::ReloadAll() {
    DailyQuestManger::Instance().Reload();
    WeeklyQuestManger::Instance().Reload();
    // Reloading the achievements also reports the heroes' power again, through OnBuilt.
    AchievementManager::Instance().Reload();
    SurvivalQuestManager::Instance().Reload();
    SurvivalAchievementManager::Instance().Reload();
    ArenaAchievementManager::Instance().Reload();
}
