#include "game/server/local/EventSchedule.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/WallClock.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"

namespace {
struct ScheduledEvent {  // in days
    FIELD(EventOnlineType, type);
    FIELD(int, every);
    FIELD(int, from);  // its start within that period
    FIELD(int, days);
    FIELD(int, announced);  // before its start
    FIELD(int, stages);     // of the campaign that a player has won before he hears of it
};
struct ScheduledEvents {
    FIELD(std::vector<ScheduledEvent>, events);
};

std::vector<ScheduledEvent> ReadEventSchedule() {
    ScheduledEvents schedule;
    FromContent("Data/EventSchedule.txt", schedule);
    std::erase_if(schedule.events, [](const ScheduledEvent& event) {
        bool fits = event.days > 0 && event.announced >= 0 && event.days + event.announced <= event.every;
        if (!fits) Log::Error("Data/EventSchedule.txt: {} does not fit into every={}", NameOf(event.type), event.every);
        return !fits;
    });
    return schedule.events;
}
}  // namespace

CONTENT_CHECK([] { ReadEventSchedule(); });

static std::vector<BaseEventOnlineUserData> EditionsAt(int64_t now, int stagesWon) {
    constexpr int64_t day = 86400, firstMonday = 4 * day;
    std::vector<BaseEventOnlineUserData> editions;
    for (const ScheduledEvent& event : ReadEventSchedule()) {
        if (event.stages > stagesWon) continue;
        int64_t firstStart = firstMonday + event.from * day;
        int64_t season = (now + event.announced * day - firstStart) / (event.every * day);
        BaseEventOnlineUserData& edition = editions.emplace_back();
        edition.eventType = event.type;
        edition.seasonId = int(season);
        edition.isOpenEvent = true;
        edition.startTime = firstStart + season * event.every * day - 1;  // an event is open from the second after its start
        edition.endTime = edition.startTime + 1 + event.days * day;
    }
    return editions;
}

std::vector<BaseEventOnlineUserData> EventSchedule::At(int64_t now) { return EditionsAt(now, std::numeric_limits<int>::max()); }

static int CountStagesWon() {
    int won = 0;
    if (!BaseRoamingData::Instance()) return won;
    for (const auto& map : PlayerSave().CampaignRoamingData().maps)
        won += map->GetOrCreateChapterMode(ChapterMode::Normal).GetMaxStageComplete() + 1;
    return won;
}

void EventSchedule::AddTo(std::map<std::string, std::string>& remoteConfiguration) {
    std::string& text = remoteConfiguration["event_data"];
    std::vector<BaseEventOnlineUserData> events;
    if (!text.empty()) FromJson(text, events, "event_data");
    std::ranges::copy(EditionsAt(WallClock::Seconds(), CountStagesWon()), std::back_inserter(events));
    text = ToJson(events);
}
