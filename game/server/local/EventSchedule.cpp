#include "game/server/local/EventSchedule.hpp"

#include <algorithm>
#include <limits>

#include "engine/core/Data.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/WallClock.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/ItemUse.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

namespace {
struct ScheduledEvent {  // all numbers except `stages` are days
    FIELD(EventOnlineType, type);
    FIELD(int, every);
    FIELD(int, from);  // days from the start of a period, which lasts `every` days, to the start of the event
    FIELD(int, days);
    FIELD(int, announced);  // for how many days before its start it is announced
    FIELD(int, stages);     // campaign stages that a player must have won to see it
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
        edition.startTime = firstStart + season * event.every * day - 1;  // an event is open from the second after startTime
        edition.endTime = edition.startTime + 1 + event.days * day;
    }
    return editions;
}

std::vector<BaseEventOnlineUserData> EventSchedule::At(int64_t now) { return EditionsAt(now, std::numeric_limits<int>::max()); }

static int CountStagesWon() {
    int won = 0;
    for (const auto& map : PlayerSave().CampaignRoamingData().maps)
        won += map->GetOrCreateChapterMode(ChapterMode::Normal).GetMaxStageComplete() + 1;
    return won;
}

static bool IsOfferRunning() {
    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    return shop.CanShowFeatured() || shop.GetFlashSaleCanShow() || shop.CanShowNonpayUser() ||
        (shop.runeBundle.canActive && shop.runeBundle.CanShowBundles());
}

// The menu opens all running offers by itself, so only one may run at a time. Leonard's pack waits while another offer runs. Of
// the offers that open at a campaign stage, only one opens at a time, and none while the pack runs.
static void TakeTurns(std::vector<BaseEventOnlineUserData>& editions, std::map<std::string, std::string>& remoteConfiguration) {
    bool isRunning = IsOfferRunning();
    int knownPack = PlayerSave().EventOnlineRoamingData().leonardBundleUserData.seasonId;
    auto isPack = [](const BaseEventOnlineUserData& edition) { return edition.eventType == EventOnlineType::LeonardBundle; };
    if (isRunning) std::erase_if(editions, [&](const auto& edition) { return isPack(edition) && edition.seasonId != knownPack; });
    auto pack = std::ranges::find_if(editions, isPack);
    isRunning |= pack != editions.end() && pack->endTime > WallClock::Seconds();

    MapUnlockRequirement never;
    never.unlockMapId = 1000;
    never.unlockMapType = ChapterMode::Nightmare;
    ShopRoamingData& shop = PlayerSave().ShopRoamingData();
    const ShopTable& table = BaseData::Instance().ShopData();
    using Stage = std::tuple<ChapterMode, int, int>;
    std::map<Stage, std::string> waiting;
    Stage latest;  // stage of the latest offer that has opened or was bought; offers of earlier stages stay hidden
    auto hold = [&](const FlashSaleData& offer, const FlashSaleUserData& state) {
        std::string key = "home_bundle_ul_" + offer.titleKey;
        const MapUnlockRequirement& at = offer.mapUnlockRequirement;
        Stage begins(at.unlockMapType, at.unlockMapId, at.unlockStage);
        if (state.isActive || shop.IsPurchased(offer.ProductID())) latest = std::max(latest, begins);
        else if (remoteConfiguration.emplace(key, ToJson(never)).second && ItemUse::Brings(offer.itemRewards))
            waiting.emplace(begins, key);
    };
    for (const auto& offer : table.featuredDatas) hold(*offer, shop.GetFeaturedPack(offer->groupType));
    for (size_t i = 0; i < table.flashSales.size(); i++) hold(*table.flashSales[i], shop.GetFlashSale(int(i)));
    waiting.erase(waiting.begin(), waiting.lower_bound(latest));
    if (isRunning || waiting.empty()) return;
    auto next = waiting.begin();  // the last offer whose stage the player has reached, or else the first offer
    for (const auto& [begins, key] : waiting)
        if (auto [mode, map, stage] = begins; DataUtility::IsUnlock(map, mode, stage)) next = waiting.find(begins);
    remoteConfiguration.erase(next->second);  // removes the entry that hides this offer
}

void EventSchedule::AddTo(std::map<std::string, std::string>& remoteConfiguration) {
    std::string& text = remoteConfiguration["event_data"];
    std::vector<BaseEventOnlineUserData> events;
    if (!text.empty()) FromJson(text, events, "event_data");
    bool hasPlayer = bool(BaseRoamingData::Instance());
    std::vector<BaseEventOnlineUserData> editions = EditionsAt(WallClock::Seconds(), hasPlayer ? CountStagesWon() : 0);
    if (hasPlayer) TakeTurns(editions, remoteConfiguration);
    std::ranges::copy(editions, std::back_inserter(events));
    text = ToJson(events);
}
