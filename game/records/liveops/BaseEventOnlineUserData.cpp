#include "game/records/liveops/BaseEventOnlineUserData.hpp"

#include "engine/core/Log.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/services/SurvivalConfigData.hpp"

bool BaseEventOnlineUserData::IsOpen() const {
    if (startTime < 0 || !isOpenEvent) return isOpenEvent;
    int64_t now = GameSetup::Time().NowInSeconds();
    return GameSetup::Time().IsSyncedTime() && startTime < now && now < endTime;
}

bool BaseEventOnlineUserData::IsOver() const {
    bool isAnnounced = isOpenEvent && startTime >= GameSetup::Time().NowInSeconds();
    return isSyncData && GameSetup::Time().IsSyncedTime() && !IsOpen() && !isAnnounced;
}

int64_t BaseEventOnlineUserData::TimeRemain() const { return endTime - GameSetup::Time().NowInSeconds(); }
int64_t BaseEventOnlineUserData::TimeResetSeason() const { return timeNextSeason - GameSetup::Time().NowInSeconds(); }
int64_t BaseEventOnlineUserData::SetTimeRemain(UITimeRemain& remain) const {
    bool isOver = TimeRemain() < 0;
    int64_t left = isOver ? TimeResetSeason() : TimeRemain();
    remain.SetTimeRemain(left, GameLocalize::GetTextTab(isOver ? "time_maintain" : "time_end", "survival"),
                         TimeRemainFormatType::DDHHMMSSFull);
    return left;
}

int BaseEventOnlineUserData::GetSetId() const { return DataUtility::GetSetId(eventType); }

void BaseEventOnlineUserData::BeginEdition(int edition, const SurvivalConfigData* config) {
    // The progress of past editions is kept, in case a wrong clock has ended an edition early. The limit is high, because the
    // progress with the lowest seasonId is deleted first, and that may be the edition that is really running.
    constexpr size_t mostEditions = 100;
    Log::Warning("[Event] Reset event online: {}", NameOf(eventType));
    if (eventType != EventOnlineType::None) {
        PayRewards();
        std::string progress = edition == seasonId ? "" : GetProgress();
        if (!progress.empty()) pastProgress[seasonId] = std::move(progress);
    }
    ResetData(config);
    if (auto past = pastProgress.extract(edition)) SetProgress(past.mapped());
    if (pastProgress.size() > mostEditions) pastProgress.erase(pastProgress.begin());
    PostEvent(nullptr, EventID::RefreshBadge);  // the record may not be saved for a while, which would refresh the red dots
}

void BaseEventOnlineUserData::SetData(const BaseEventOnlineUserData& item) {
    isSyncData = true;
    // If the edition's times have merely moved, its progress stays. If it now starts after its old end, it is held again, and
    // the player begins anew.
    bool isHeldAgain = startTime != item.startTime && item.startTime >= endTime;
    if (eventType == EventOnlineType::None || seasonId != item.seasonId || isHeldAgain) BeginEdition(item.seasonId, nullptr);
    startTime = item.startTime;
    endTime = item.endTime;
    isOpenEvent = item.isOpenEvent;
    eventType = item.eventType;
    seasonId = item.seasonId;
}

void BaseEventOnlineUserData::SetDataServer(const SurvivalConfigData& config) {
    if (seasonId != config.SeasonCurrent) BeginEdition(config.SeasonCurrent, &config);
    startTime = config.StartTime;  // the event begins with the first season
    endTime = config.GetEndTimeCanPlay();
    isOpenEvent = !config.IsMaintained();
    seasonId = config.SeasonCurrent;
}

void BaseEventOnlineUserData::SaveData(bool canSaveCloud) { PlayerSave().EventOnlineRoamingData().SaveData(canSaveCloud, false); }
