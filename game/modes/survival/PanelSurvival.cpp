// The hub of the survival mode.
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/SeasonHub.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/ScreenEntry.hpp"

static bool CanPlaySurvival(bool showNoti) { return SurvivalService::Instance().CheckPlaySurvival(showNoti); }
SCREEN_ENTRY(PanelSurvival, .isOpen = CanPlaySurvival, .prepare = SeasonHub::SignIn);

// Opening asks for the config and then for the player's own record. A later Refresh asks for the
// config again and then redraws the chosen page.
struct COMPONENT(PanelSurvival, SeasonHub) {
    void OnEnable(Hook) override {
        Service().GetConfig({this, &PanelSurvival::HandleFirstConfig}, true);
        ModeUtility::CountFirstShow("first_show_survival");
    }
    // Matches the subscription in HandleFirstConfig. Without it, each new opening would add
    // another handler.
    void OnDisable(Hook) override { Service().end.OnEnd.Remove(*this); }

private:
    static SurvivalService& Service() { return SurvivalService::Instance(); }

    void HandleFirstConfig(GameClientCode code, const SurvivalService::Config&) {
        if (!Accept(IsSuccess(code))) return;
        // Subscribed only once the config has been accepted, so a failed opening gets no notice of
        // the season's end.
        Service().end.OnEnd += {this, &PanelSurvival::HandleOnSeasonEnd};
        ReadOwnRecord();
    }

    void Refresh() override { Service().GetConfig({this, &PanelSurvival::HandleConfig}, true); }
    void HandleConfig(GameClientCode code, const SurvivalService::Config&) {
        if (Accept(IsSuccess(code))) ShowPage(buttons->chosen);
    }
};
