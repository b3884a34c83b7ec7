// The ranking page of the arena and survival hubs (UI/Modes/Seasons/Ranking): the list, the player's own row and heroes, the
// time left in the season, and buttons to start a battle and to claim season rewards.
#pragma once
#include "engine/ui/Bar.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/modes/seasons/UIBaseUserRanking.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/modes/seasons/UISurvivalHero.hpp"
#include "game/records/modes/SeasonUserData.hpp"
#include "game/server/services/PlayerService.hpp"
#include "game/ui/MenuManager.hpp"

struct COMPONENT_BASE(UIBaseSeasonalRanking, EventListener) {
    CHILD(UIRowList, scrollRect);
    CHILD(UIBaseUserRanking, yourRanking);
    CHILD(Image, imageRank);
    CHILD(UISurvivalHero, heroPrimary);
    CHILD(UISurvivalHero, heroSecondary);
    CHILD(UITimeRemain, timeRemain);
    CHILD(ProgressBar, progression);
    CHILD(Button, buttonStart);
    CHILD(Button, buttonClaim);
    FIELD(std::string, failureTerm);  // message shown when the player's own record cannot be read

    virtual void GetData(ServerCallback<RankedPlayer> callback) = 0;  // gets the player's own record
    void UpdateYourDataInRank(const RankedPlayer& record);            // shows the player's changed profile in the list

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { GetSeason({this, &UIBaseSeasonalRanking::HandleSeason}); }

protected:
    virtual SeasonUserData& Record() = 0;
    virtual void GetSeason(ServerCallback<RankedPlayers> callback) = 0;
    virtual void RequestProgress() = 0;  // reads the configuration, then starts ShowProgress
    virtual void ShowCaptions() = 0;     // shows what does not depend on the server
    virtual void ShowStatistics(const ServerSurvivalUserData& own) = 0;
    virtual void HandleOnStart() = 0;
    virtual void ClaimReward() = 0;

    Routine ShowProgress(int64_t seasonTime);  // moves the bar while the page is open
    Routine progress;

private:
    void HandleSeason(GameClientCode code, const RankedPlayers& players);
    void HandleFirstData(GameClientCode code, const RankedPlayer& own);
    void HandleData(GameClientCode code, const RankedPlayer& own);
    void HandleOnClaim();
    void Refresh();
    void ShowList();
    void Fill(CellView& row, int index);
    Routine ShowCountDown();

    RankedPlayers rankingData;
    Routine countDown;
};

// The ranking page of one mode, with data from the mode's service. Page::GrantRewards grants the rewards of past seasons.
template <class Page, class Service> struct SeasonalRankingOf : UIBaseSeasonalRanking {
    void GetData(ServerCallback<RankedPlayer> callback) override { Service::Instance().GetData(callback, true); }

protected:
    void GetSeason(ServerCallback<RankedPlayers> callback) override { Service::Instance().GetSeason(callback, true); }
    void RequestProgress() override { Service::Instance().GetConfig({this, &SeasonalRankingOf::HandleConfig}, true); }
    void ClaimReward() override {
        // The rewards must be granted before this callback returns, even if the page has closed.
        auto settle = [](Service&, const Showing& page, GameClientCode code, const SurvivalRewardClaims& claims) {
            if (!IsSuccess(code) || claims.empty()) {
                if (page) MenuManager::Instance()->ShowNotification(GameLocalize::GetText("setting/data_empty"));
                return PostEvent(nullptr, EventID::RefreshSurvival);  // enables the button again if rewards remain
            }
            Page::GrantRewards(claims, bool(page));
            PlayerService::Instance().AutoBackupData();
            PostEvent(nullptr, EventID::RefreshBadge);
        };
        Service::Instance().ClaimReward({Service::Instance(), settle, Showing(*this)}, true);
    }

private:
    void HandleConfig(GameClientCode code, const typename Service::Config& config) {
        if (IsSuccess(code)) progress = ShowProgress(config->SeasonTime);
    }
};
template <class Page, class Service> UIBaseSeasonalRanking* BaseOf(ClassTag<SeasonalRankingOf<Page, Service>>);
