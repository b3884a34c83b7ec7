// The arena's hub. Its first two tabs share the ranking page, which shows a different group of players for each of them.
#include "game/liveops/quests/ArenaAchievementManager.hpp"
#include "game/modes/ModeUtility.hpp"
#include "game/modes/seasons/SeasonHub.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/ui/ScreenEntry.hpp"

static bool CanPlayArena(bool showNoti) { return ArenaService::Instance().CheckPlayArena(showNoti); }
SCREEN_ENTRY(PanelArena, .isOpen = CanPlayArena, .prepare = SeasonHub::SignIn);

struct COMPONENT(PanelArena, SeasonHub) {
    void OnEnable(Hook) override {
        Service().indexSelect = 0;
        Service().GetConfig({this, &PanelArena::HandleConfig}, true);
        ModeUtility::CountFirstShow("first_show_arena");
    }
    void OnDisable(Hook) override {
        Service().end.OnEnd.Remove(*this);
        Service().CleanCacheYourData();
    }

private:
    static ArenaService& Service() { return ArenaService::Instance(); }
    static int GetGoIndex(int tab) { return tab >= 2 && tab <= 5 ? tab - 1 : 0; }

    void HandleConfig(GameClientCode code, const ArenaService::Config&) {
        if (!Accept(IsSuccess(code))) return;
        Service().end.OnEnd += {this, &PanelArena::HandleOnSeasonEnd};
        Service().CheckUpdateScore({this, &PanelArena::ReadOwnRecord}, true);
    }

    // Reports the rank to the achievements. The result screen does so, too, but may close before the server has counted the
    // battle.
    void HandleOwnRecord(const ServerSurvivalUserData& own) override {
        ArenaAchievementManager::Instance().TriggerQuest(own.Score, own.Index);
    }

    void Refresh() override {
        Service().indexSelect = buttons->chosen;
        seasonalRanking->SetActive(false);  // makes the page request its data when ShowPage switches it on again
        ShowPage(GetGoIndex(buttons->chosen));
    }
};
