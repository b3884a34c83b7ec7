/*
 * Passes game events on to the attribution service through two Send helpers, one for plain events
 * and one for numbered ones. Ad revenue bypasses them, because it has a service call of its own.
 * The service is optional: without one, events are dropped silently. Nothing here checks whether
 * sending is allowed, so the caller must do that first.
 */
#include "game/core/analytics/AttributionAnalytics.hpp"

#include "engine/services/Services.hpp"
#include "game/core/GameSetup.hpp"

static void Send(const std::string& event, const std::map<std::string, std::string>& values = {}) {
    if (Services::attribution) Services::attribution->Send(event, values);
}
// Sends two events: one with the number in its name, since the service only counts names, and one with the number as a value.
static void Send(const std::string& event, int number, const char* key) {
    // Step 3 sends "tutorial_step_03" and then "tutorial_step" with the value "3". Two digits are
    // a minimum: 120 keeps all three.
    Send(fmt::format("{}_{:02}", event, number));
    Send(event, {{key, std::to_string(number)}});
}

void AttributionAnalytics::Init(bool isTest) {
    Ref<GameSetup> setup = GameSetup::Instance();
    setup->SetShowLog(isTest);
    Log::Info("[Attribution] App id: {}", setup->AttributionAppId());
    if (Services::attribution) Services::attribution->Start(setup->AttributionDevKey(), setup->AttributionAppId(), isTest);
}

void AttributionAnalytics::FirstOpen() { Send("game_first_open"); }
void AttributionAnalytics::AdComplete(const std::string& adType, const std::string& adLocation) {
    Send("complete", {{"type", adType}, {"location", adLocation}});
}
void AttributionAnalytics::TutorialBegin() { Send("tutorial_begin"); }
void AttributionAnalytics::TutorialStep(int step) { Send("tutorial_step", step, "step"); }
void AttributionAnalytics::TutorialComplete() { Send("tutorial_complete"); }
void AttributionAnalytics::LevelUnlock(int stage) { Send("level_unlocked", stage, "stage_id"); }
void AttributionAnalytics::LogAdRevenue(const std::string& adNetwork, const std::string& adUnit, double revenue,
                                        int stageCurrent) {
    // This call does not go through Send, so it needs its own check. The amount is labelled as US
    // dollars without conversion.
    if (!Services::attribution) return;
    Services::attribution->SendRevenue(adNetwork, revenue, "USD",
                                       {{"stage_current", std::to_string(stageCurrent)}, {"ad_unit", adUnit}});
}
