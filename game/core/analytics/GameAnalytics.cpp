/*
 * Builds the game's analytics events and sends them. Init sets the permission flag and starts the
 * services; the analytics service then reports through a callback whether it is ready. Analytics
 * events pass through LogEvent, which checks both flags, while several methods check them earlier,
 * to save work or to put the attribution service behind the same condition. Battle events take
 * their stage from the battle's start data, but ad and purchase revenue take the furthest campaign
 * stage from the save.
 */
#include "game/core/analytics/GameAnalytics.hpp"

#include <cmath>

#include "engine/core/Log.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "engine/services/Sha256.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/core/analytics/AnalyticsActionType.hpp"
#include "game/core/analytics/AttributionAnalytics.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"

static void StartAnalyticsService() {
    if (!Services::analytics) return Log::Warning("[Analytics] There is no service");
    // Events logged before this callback reports success are dropped, not queued.
    Services::analytics->Start([](bool isReady) {
        GameAnalytics::Initialized = isReady;
        if (isReady) Log::Info("[Analytics] Ready");
        else Log::Error("[Analytics] The service does not start");
    });
}

static void ReportAppActivation() {
    Ref<SocialNetwork> social = Services::social;
    if (!social) return;
    // Activation needs an initialized network. If it is not ready yet, the activation is handed to
    // Start as its callback instead of being called here.
    if (social->IsInitialized()) social->ActivateApp();
    else social->Start({*social, &SocialNetwork::ActivateApp});
}

// The permission is set before any service starts, so a test run is already silent when the
// service becomes ready. The three steps share one try block: if one throws, those after it are
// skipped, so their order matters.
void GameAnalytics::Init(bool isTest) {
    SetCanLogEvent(isTest);
    try {
        StartAnalyticsService();
        AttributionAnalytics::Init(isTest);
        ReportAppActivation();
    } catch (const std::exception& exception) {
        Log::Exception(exception);  // the game must start even when these services fail
    }
}

// ---- sending

void GameAnalytics::LogEvent(const Text& name, const AnalyticsFields& parameters) {
    // Callers need not check first. The test also protects the pointer, because Initialized is set
    // to true here only by the callback of a service that exists.
    if (CanLogEvent()) Services::analytics->Send(name, parameters);
}
void GameAnalytics::LogUserProperty(const Text& name, const Text& value) {
    if (CanLogEvent()) Services::analytics->SetProperty(name, value);
}
void GameAnalytics::SetUserId(const Text& authToken) {
    if (CanLogEvent()) Services::analytics->SetUser(HashOf(authToken));
}
GameAnalytics::Text GameAnalytics::HashOf(const Text& authToken) {
    // The application id is part of the input, so the same token gives a different id in another
    // application. Changing the input or its separator would give existing players new ids. An
    // empty token gives an empty id rather than the hash of the application id alone.
    return authToken.empty() ? "" : Base64(Sha256(Device::applicationId + "\n" + authToken), true);
}

// ---- stages

static std::string TwoDigits(int number) { return fmt::format("{:02}", number); }
// Reads the shared start data, so call it while that data still describes the battle being
// reported.
static int BattleStageId() { return BattleStartData::Instance().CalculateStageId(); }
// Looks only at the current chapter of the save and its current mode, not at all chapters.
int GameAnalytics::FurthestStageId() {
    MapUserData& chapter = PlayerSave().CampaignRoamingData().GetChapterCurrent();
    CampaignModeUserData* mode = chapter.GetCampaignCurrent();
    // A chapter may have no current mode, in which case the id is calculated for Normal with 0 as
    // the highest completed stage.
    return GamePlayUtility::CalculateStageId(GameMode::Campaign, chapter.id, mode ? mode->modeType : ChapterMode::Normal,
                                             mode ? mode->GetMaxStageComplete() : 0);
}

// The property is not padded, unlike the level field of the events: stage 7 is "7" here and "07"
// there.
void GameAnalytics::LogStageCurrentProperty() { LogUserProperty("stage_current", std::to_string(FurthestStageId())); }

// Sends a common event that carries the mode as a field, then one with the mode in its name, such
// as "campaign_start". For stage 5 the first has the number 5 as stage_id, and the second has the
// text "05".
void GameAnalytics::LevelStart(GameMode gameMode, int64_t battleId) {
    if (!CanLogEvent()) return;
    const std::string& mode = LowerNameOf(gameMode);
    int stageId = BattleStageId();
    LogEvent(Analytics::levelStart,
             {{Analytics::level, TwoDigits(stageId)}, {"level_mode", mode}, {"stage_id", stageId}, {"battle_id", battleId}});
    LogEvent(mode + "_start", {{"stage_id", TwoDigits(stageId)}});
}

void GameAnalytics::LevelUnlock(GameMode gameMode, int numberPlay, int64_t battleId) {
    if (!CanLogEvent()) return;
    int stageId = BattleStageId();
    // Other modes send only the event named after the mode, and the attribution service hears of
    // campaign stages alone.
    if (gameMode == GameMode::Campaign) {
        LogEvent("level_unlocked", {{"stage_id", stageId}, {"number", numberPlay}, {"battle_id", battleId}});
        AttributionAnalytics::LevelUnlock(stageId);
    }
    LogEvent(LowerNameOf(gameMode) + "_unlock", {{"stage_id", TwoDigits(stageId)}});
}

// A draw counts as no success, just like a defeat; the result field keeps them apart, with 0 for
// Lose, 1 for Win and 2 for Draw.
void GameAnalytics::LevelEnd(GameMode gameMode, BattleResultType type, int star, int kill, int wave, int rank, int64_t battleId) {
    if (!CanLogEvent()) return;
    const std::string& mode = LowerNameOf(gameMode);
    int stageId = BattleStageId();
    LogEvent(Analytics::levelEnd,
             {{Analytics::level, TwoDigits(stageId)},
              {"level_mode", mode},
              {Analytics::success, type == BattleResultType::Win ? "True" : "False"},
              {"stage_id", stageId},
              {"result", int(type)},
              {"battle_id", battleId},
              {"star", star},
              {"kill", kill},
              {"wave", wave},
              {"rank", rank}});
    // The result comes before the stage in one text: a win on stage 7 gives "1_07".
    LogEvent(mode + "_end", {{"stage_id", fmt::format("{}_{}", int(type), TwoDigits(stageId))}});
}

void GameAnalytics::SendBattleInfo(int64_t battleId, int heroId, int heroLevel, const std::vector<int>& equipmentIds,
                                   const std::vector<int>& skills) {
    AnalyticsFields fields = {{"battle_id", battleId}, {"hero_id", heroId}, {"hero_level", heroLevel}};
    static constexpr const char* slots[] = {"weapon_id", "helmet_id", "armor_id", "boost_id", "amulet_id", "ring_id"};
    // The ids are read by position without a size check, so there must be at least six, in the
    // order of these names. BattleInfo builds them that way.
    for (size_t i = 0; i < std::size(slots); i++) fields.emplace_back(slots[i], equipmentIds[i]);
    // Four skill fields are always added, so the event keeps its shape. With two skills,
    // skill_2_id and skill_3_id are -1; a fifth skill would be left out.
    for (size_t i = 0; i < 4; i++) fields.emplace_back(fmt::format("skill_{}_id", i), i < skills.size() ? skills[i] : -1);
    LogEvent("battle_info", fields);
}

// ---- money

void GameAnalytics::AdsImpression(const Text& content, AdsPlacementType placement) {
    LogEvent("ads_impression", {{Analytics::contentType, content}, {"placement_type", int(placement)}});
}

void GameAnalytics::AdsComplete(const Text& contentType, AdsPlacementType placement) {
    if (!CanLogEvent()) return;
    // Placement 3 becomes "03", which ends the name "ads_complete_03" and is also the location
    // given to the attribution service.
    std::string place = TwoDigits(int(placement));
    LogEvent("ads_complete", {{Analytics::contentType, contentType}, {"placement_type", int(placement)}});
    LogEvent("ads_complete_" + place);
    AttributionAnalytics::AdComplete(contentType, place);
}

void GameAnalytics::SenAdsRevenue(const AdImpression& impression) {
    if (!CanLogEvent()) return;
    // The revenue is filed under the furthest campaign stage, whatever mode the ad was shown in.
    int stageId = FurthestStageId();
    LogEvent("ad_revenue_sdk",
             {{Analytics::level, TwoDigits(stageId)},
              {"level_mode", "campaign"},
              {"ad_format", impression.unit},
              {Analytics::value, impression.revenue},
              {Analytics::currency, "USD"}});
    AttributionAnalytics::LogAdRevenue(impression.network, impression.unit, impression.revenue, stageId);
}

void GameAnalytics::IAPClick(const Text& name, const Text& id) {
    LogEvent("iap_click", {{Analytics::itemName, name}, {Analytics::itemId, id}});
}

// The price goes out in the given currency without conversion. Unlike ad revenue, it is not passed
// to the attribution service.
void GameAnalytics::SendIAPRevenue(const Text& productIdentifier, double price, const Text& currency) {
    if (!CanLogEvent()) return;
    LogEvent("iap_sdk",
             {{Analytics::level, TwoDigits(FurthestStageId())},
              {"level_mode", "campaign"},
              {Analytics::value, price},
              {Analytics::currency, currency},
              {Analytics::itemId, productIdentifier}});
}

void GameAnalytics::EventPurchaseFail(const Text& message) { LogEvent("purchase_fail", {{"content", message}}); }

void GameAnalytics::LogCurrencyChange(const Text& name, const Text& source, float old, float current) {
    float change = current - old;
    // Written this way, the test rejects NaN as well as zero, because both comparisons are false
    // for NaN; a test for equality with zero would let it through.
    if (!(change < 0 || change > 0)) return;
    // The direction is in the event name, so the value is positive and rounded to a whole number.
    // Going from 100 to 75.4 sends "spend_currency" with 25, and a change of 0.3 is still sent,
    // with 0.
    LogEvent(change > 0 ? "earn_currency" : "spend_currency",
             {{Analytics::source, source},
              {Analytics::virtualCurrencyName, name},
              {Analytics::value, double(std::nearbyint(std::abs(change)))}});
}

// ---- player actions

void GameAnalytics::Hero(int heroId, int heroLevel, AnalyticsActionType state, const Text& source, int subjectId,
                         int subjectLevel) {
    // The action is sent as its number, with Acquire as 0 and LevelUp as 1, so reordering the enum
    // would change the meaning of data already collected.
    LogEvent("hero",
             {{"hero_id", heroId},
              {"hero_level", heroLevel},
              {"state", int(state)},
              {"source", source},
              {"subject_id", subjectId},
              {"subject_level", subjectLevel}});
}

void GameAnalytics::Equipment(int equipmentId, int itemId, int itemLevel, AnalyticsActionType state, int itemStar,
                              const Text& source) {
    // The two ids are both plain integers and their order differs between the parameters and the
    // fields, so the compiler will not notice if they are swapped.
    LogEvent("equipment",
             {{"item_id", itemId},
              {"equipment_id", equipmentId},
              {"item_level", itemLevel},
              {"state", int(state)},
              {"source", source},
              {"item_star", itemStar}});
}

void GameAnalytics::ButtonClick(const Text& category, const Text& name) {
    LogEvent("button_click", {{"category", category}, {"name", name}});
}

// These events also go to the attribution service.
void GameAnalytics::TutorialBegin() {
    // LogEvent would check this anyway, but the attribution call below does not. The same holds
    // for the three methods that follow.
    if (!CanLogEvent()) return;
    LogEvent(Analytics::tutorialBegin);
    AttributionAnalytics::TutorialBegin();
}
void GameAnalytics::TutorialStep(int step) {
    if (!CanLogEvent()) return;
    LogEvent("tutorial_step", {{"step", step}});
    // Repeats the step in the event name, so that steps can be counted by name alone: step 3 gives
    // "tutorial_step_03".
    LogEvent("tutorial_step_" + TwoDigits(step));
    AttributionAnalytics::TutorialStep(step);
}
void GameAnalytics::TutorialComplete() {
    if (!CanLogEvent()) return;
    LogEvent(Analytics::tutorialComplete);
    AttributionAnalytics::TutorialComplete();
}
// Keeps no record of earlier calls, so it is up to the caller to call it once, and late enough
// that the service is ready.
void GameAnalytics::GameFirstOpen() {
    if (!CanLogEvent()) return;
    LogEvent("game_first_open");
    AttributionAnalytics::FirstOpen();
}
