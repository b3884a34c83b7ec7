/*
 * Reads the list of timed events from the remote configuration and answers whether an event is
 * open. Init must run before the queries, which search the list in memory. It also copies the
 * times into the player's records.
 */
#include "game/server/services/EventService.hpp"

#include <algorithm>

#include "game/config/ConfigConstants.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"

void EventService::Init() {
    events = GameRemoteConfig::Instance().GetValue("event_data", std::vector<BaseEventOnlineUserData>());
    EventOnlineRoamingData& records = PlayerSave().EventOnlineRoamingData();
    for (EventOnlineType type : ValuesOf<EventOnlineType>()) {
        BaseEventOnlineUserData* record = records.GetEventData(type);
        const BaseEventOnlineUserData* event = GetEventData(type);
        // Leaves a filled record of the arena or survival as it is: the game server tells the times of their later seasons.
        bool hasSeasons =
            record && (record->eventType == EventOnlineType::Survival || record->eventType == EventOnlineType::Arena);
        if (record && event && !hasSeasons) record->SetData(*event);
    }
    records.SaveData(false, true);
    records.RefreshData();
}

void EventService::FetchSeasons() {
    if (!PlayerSave().SettingRoammingData().IsAuthenticated()) return;
    // No callback is needed: the call is made for what the service itself does with the reply.
    if (SurvivalService::Instance().IsUnlock()) SurvivalService::Instance().GetConfig({}, false);
    if (ArenaService::Instance().IsUnlock()) ArenaService::Instance().GetConfig({}, false);
}

const BaseEventOnlineUserData* EventService::GetEventData(EventOnlineType type) const {
    auto event = std::ranges::find(events, type, &BaseEventOnlineUserData::eventType);
    // Points into the list, so the pointer must not be kept across a call of Init, which replaces
    // the list.
    return event == events.end() ? nullptr : &*event;
}
bool EventService::CheckOpenEvent(EventOnlineType onlineType, bool canOpenOffline) const {
    const BaseEventOnlineUserData* event = GetEventData(onlineType);
    return event ? event->IsOpen() : canOpenOffline;
}
bool EventService::IsOpenEventGacha() const {
    return std::ranges::any_of(ConfigConstants::Instance().EventOnlineTypes,
                               [this](EventOnlineType type) { return CheckOpenEvent(type, false); });
}
