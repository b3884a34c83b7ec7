// The ranking page of the arena and survival hubs (UI/Modes/Seasons/Ranking): the list, the player's own row and heroes, the time
// left in the season, and buttons to start a battle and to claim season rewards.
#pragma once
#include "engine/ui/Bar.hpp"
#include "game/core/events/EventListener.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/modes/seasons/UIBaseUserRanking.hpp"
#include "game/modes/seasons/UIRowList.hpp"
#include "game/modes/seasons/UISurvivalHero.hpp"
#include "game/records/modes/SeasonUserData.hpp"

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

    virtual void GetData(ServerCallback<RankedPlayer> callback) = 0;  // the player's own record
    void UpdateYourDataInRank(const RankedPlayer& record);

    void OnCreate(Hook) override;
    void OnEnable(Hook) override { GetSeason({this, &UIBaseSeasonalRanking::HandleSeason}); }

protected:
    virtual SeasonUserData& Record() = 0;
    virtual void GetSeason(ServerCallback<RankedPlayers> callback) = 0;
    virtual void RequestProgress() = 0;  // reads the configuration, then calls ShowProgress
    virtual void ShowCaptions() = 0;     // shows what does not depend on the server
    virtual void ShowStatistics(const ServerSurvivalUserData& own) = 0;
    virtual void HandleOnStart() = 0;
    virtual void ClaimReward() = 0;

    void ShowProgress(int64_t seasonTime);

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
