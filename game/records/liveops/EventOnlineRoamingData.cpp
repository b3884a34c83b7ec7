/*
 * Gathers the records of all online events and maps event types to them, so other code can treat
 * events alike. Rewards of finished events flow through PayRewards into unclaimedRewards, and
 * HandOverUnclaimed then grants the collected list in one go. The quest pass differs from the
 * rest: its progress lives in the quest and pass records, so it is packed into JSON and unpacked
 * again through GetProgress and SetProgress. The gacha getters build on GetEventGachaOpens, which
 * follows the order of the configured types.
 */
#include "game/records/liveops/EventOnlineRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/pass/QuestPass.hpp"
#include "game/liveops/pass/RewardChoice.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/server/services/EventService.hpp"

// ---- the quest pass

struct QuestPassProgress {
    // The keys name the fields in the JSON text, so changing one would make progress that was
    // written earlier unreadable for that field.
    KEYED("00", BattlePassLevelUserData, level);
    KEYED("01", QuestUserDatas, dailyQuests);
    KEYED("02", QuestUserDatas, weeklyQuests);
};

void EventQuestBattlePass::ResetData(const SurvivalConfigData*) {
    PlayerSave().QuestBattlePassRoamingData().ResetData();
    QuestPass::Progress().ResetData();
}

void EventQuestBattlePass::PayRewards() {
    // TakePass hands back the rewards of the pass, and Add stores them until the menu can show
    // them.
    PlayerSave().EventOnlineRoamingData().unclaimedRewards.Add(RewardChoice::TakePass(QuestPass::Progress()));
}

std::string EventQuestBattlePass::GetProgress() {
    const QuestBattlePassRoamingData& quests = PlayerSave().QuestBattlePassRoamingData();
    auto hasBegunAny = [](const QuestUserDatas& all) {
        return std::ranges::any_of(all, [](auto& quest) { return quest->count > 0; });
    };
    const BattlePassLevelUserData& pass = QuestPass::Progress();
    // Empty text stands for a season the player has not touched: pass not bought, 0 points, and no
    // quest with a count above 0. A single counted step in one weekly quest is enough to write the
    // full progress.
    if (!pass.isBuy && pass.point == 0 && !hasBegunAny(quests.dailyQuests) && !hasBegunAny(quests.weeklyQuests)) return {};
    QuestPassProgress progress;
    progress.level = pass;
    progress.dailyQuests = quests.dailyQuests;
    progress.weeklyQuests = quests.weeklyQuests;
    return ToJson(progress);
}
void EventQuestBattlePass::SetProgress(const std::string& text) {
    QuestPassProgress progress;
    // Parses into a local object first, so text that cannot be read leaves the present pass and
    // quests as they are.
    if (!FromJson(text, progress)) return;
    QuestPass::Progress() = progress.level;
    QuestBattlePassRoamingData& quests = PlayerSave().QuestBattlePassRoamingData();
    quests.dailyQuests = std::move(progress.dailyQuests);
    quests.weeklyQuests = std::move(progress.weeklyQuests);
    // Runs after both quest lists were replaced, since the quest managers may still hold data
    // about the old entries.
    BaseQuestManager::CleanData();
}

// ---- all events

BaseEventOnlineUserData* EventOnlineRoamingData::GetEventData(EventOnlineType type) {
    switch (type) {
        case EventOnlineType::None: return nullptr;
        case EventOnlineType::RateUp: return &eventRateUpRoamingData;
        case EventOnlineType::LeonardBundle: return &leonardBundleUserData;
        case EventOnlineType::GachaVuzozudi: return &eventGachaVuzozudiRoamingData;
        case EventOnlineType::PreorderHero4: return &eventHero4UserData;
        case EventOnlineType::QuestBattlePass: return &eventQuestBattlePass;
        case EventOnlineType::GachaDevazave: return &eventGachaDevazaveRoamingData;
        case EventOnlineType::Survival: return &survivalUserData;
        case EventOnlineType::Arena: return &arenaUserData;
    }
    // Reached only by a value without a case, such as a number from a save or server that this
    // enum does not know. None returns earlier and is not logged.
    Log::Error("[GetEventData] not found eventOnlineType: {}", int(type));
    return nullptr;
}
EventRateUpUserData* EventOnlineRoamingData::GetEventData(EventGachaType type) {
    // Gives null if the mapped event has no data or its data is of another class than
    // EventRateUpUserData.
    return dynamic_cast<EventRateUpUserData*>(GetEventData(DataUtility::GetEventOnlineType(type)));
}

std::vector<EventRateUpUserData*> EventOnlineRoamingData::GetEventGachaOpens() {
    std::vector<EventRateUpUserData*> open;
    for (EventGachaType event : ConfigConstants::Instance().EventGachaTypes)
        if (EventService::Instance().CheckOpenEvent(DataUtility::GetEventOnlineType(event), false))
            open.push_back(GetEventData(event));
    return open;
}
EventRateUpUserData* EventOnlineRoamingData::GetEventGachaOpen() {
    auto open = GetEventGachaOpens();
    // The first in the configured order wins, whatever the end times are.
    return open.empty() ? nullptr : open[0];
}
EventRateUpUserData* EventOnlineRoamingData::GetEventGachaOpenMax() {
    auto open = GetEventGachaOpens();
    // Compares the events by endTime; among equal times the earlier in the list wins. With ends
    // 100, 300 and 300 the second event is returned.
    auto last = std::ranges::max_element(open, {}, &EventRateUpUserData::endTime);
    return last == open.end() ? nullptr : *last;
}
EventRateUpUserData& EventOnlineRoamingData::GetRateUpOffers() {
    EventRateUpUserData* open = GetEventGachaOpen();
    return open ? *open : eventRateUpRoamingData;
}
bool EventOnlineRoamingData::CanShowNotiGachaEvent() {
    return std::ranges::any_of(ConfigConstants::Instance().EventGachaTypes,
                               [this](EventGachaType event) { return GetEventData(event)->CanShowNoti(); });
}

bool EventOnlineRoamingData::HandOverUnclaimed() {
    // Collects from every finished event before handing over, so the player gets one popup for all
    // of them. None has no data and is skipped by the null test.
    for (EventOnlineType type : ValuesOf<EventOnlineType>())
        if (BaseEventOnlineUserData* event = GetEventData(type); event && event->IsOver()) event->PayRewards();
    return unclaimedRewards.HandOver();
}

void EventOnlineRoamingData::Repair() {
    // The exchange leaves owed empty, so running the repair again adds nothing twice.
    std::ranges::move(std::exchange(eventQuestBattlePass.owed, {}), std::back_inserter(unclaimedRewards.items));
}

void EventOnlineRoamingData::RefreshData() {
    for (EventGachaType event : ValuesOf<EventGachaType>()) GetEventData(event)->RefreshData();
    survivalUserData.RefreshData();
    arenaUserData.RefreshData();
}
