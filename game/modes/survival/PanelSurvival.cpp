// The hub of the survival mode.
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/SeasonHub.hpp"
#include "game/server/services/SurvivalService.hpp"
#include "game/ui/ScreenEntry.hpp"

static bool CanPlaySurvival(bool showNoti) { return SurvivalService::Instance().CheckPlaySurvival(showNoti); }
SCREEN_ENTRY(PanelSurvival, .isOpen = CanPlaySurvival, .prepare = SeasonHub::SignIn, .lastsOverMidnight = true);

struct COMPONENT(PanelSurvival, SeasonHub) {
    void OnEnable(Hook) override {
        Service().GetConfig({this, &PanelSurvival::HandleFirstConfig}, true);
        ModeUtility::CountFirstShow("first_show_survival");
    }

private:
    static SurvivalService& Service() { return SurvivalService::Instance(); }

    void HandleFirstConfig(GameClientCode code, const SurvivalService::Config&) {
        if (Accept(IsSuccess(code))) ReadOwnRecord();
    }

    void Refresh() override {
        IERefreshNextSeason();
        Service().GetConfig({this, &PanelSurvival::HandleConfig}, true);
    }
    void HandleConfig(GameClientCode code, const SurvivalService::Config& config) {
        if (!Accept(IsSuccess(code))) return;
        ShowPage(buttons->chosen);
        WatchSeasonEnd(config->GetTimeNextSeason());
    }

    void IERefreshNextSeason() override {
        if (!Service().CheckCanResetNextSeason()) return;
        Service().CleanCache();
        CloseAllWith(maintenanceTerm);
    }
};
