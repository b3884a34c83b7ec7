// Survival's season on the game server, with a cache of the last successful replies.
#pragma once
#include "game/server/services/SeasonService.hpp"
#include "game/server/services/SurvivalConfigData.hpp"

struct Sprite;

class SurvivalService : public SeasonService<SurvivalService, SurvivalConfigData> {
public:
    SurvivalService();

    // ---- server calls
    void GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetHallOfFame(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void UpdateScore(const ServerSurvivalUserData& data, ServerCallback<bool> callback, bool canShowLoading);

    int GetStageId() const { return configData ? configData->MapCurrent() : 0; }

    // ---- entry
    bool CheckPlaySurvival(bool showNoti) const { return entry.CheckPlay(showNoti); }
    void ShowNotiUnlockAt() const { entry.ShowNotiUnlockAt(); }

    static const Sprite* GetSpriteIcon(int index);  // the badge of a position in the ranking

private:
    SeasonUserData& Saved() const override;
    bool& CanCheckClaim() const override;
    void TakeYourData(int group) override;
    void HandleSeason(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandleHallOfFame(const ServerCallback<RankedPlayers>& callback, GameClientCode code, const RankedPlayers& players);

    RankedPlayers seasonData;  // the ranking; empty until fetched
};
