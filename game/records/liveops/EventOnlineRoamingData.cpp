#include "game/records/liveops/EventOnlineRoamingData.hpp"

#include "engine/core/Log.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/QuestBattlePassRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/server/services/EventService.hpp"

REGISTER_RECORD(EventOnlineRoamingData);

void EventQuestBattlePass::ResetData(const SurvivalConfigData*) {
    BaseRoamingData& records = *BaseRoamingData::Instance();
    records.QuestBattlePassRoamingData().ResetData();
    records.ShopRoamingData().GetBattlePass(BattlePassType::Quests).GetCurrentLevel().ResetData();
}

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
    Log::Error("[GetEventData] not found eventOnlineType: {}", int(type));
    return nullptr;
}
EventRateUpUserData* EventOnlineRoamingData::GetEventData(EventGachaType type) {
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
    return open.empty() ? nullptr : open[0];
}
EventRateUpUserData* EventOnlineRoamingData::GetEventGachaOpenMax() {
    auto open = GetEventGachaOpens();
    auto last = std::ranges::max_element(open, {}, &EventRateUpUserData::endTime);
    return last == open.end() ? nullptr : *last;
}
bool EventOnlineRoamingData::CanShowNotiGachaEvent() {
    return std::ranges::any_of(ConfigConstants::Instance().EventGachaTypes,
                               [this](EventGachaType event) { return GetEventData(event)->CanShowNoti(); });
}

void EventOnlineRoamingData::RefreshData() {
    eventRateUpRoamingData.RefreshData();
    survivalUserData.RefreshData();
}
void EventOnlineRoamingData::RefreshNewDayData() {
    RefreshData();
    arenaUserData.RefreshData();
}
