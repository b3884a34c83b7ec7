// The arena's season on the game server, with a cache of the last successful replies, and rules that use the server's settings.
#pragma once
#include <array>

#include "game/server/services/ArenaBattleHistory.hpp"
#include "game/server/services/ArenaConfigData.hpp"
#include "game/server/services/SeasonService.hpp"

enum class TeamType : int;

class ArenaService : public SeasonService<ArenaService, ArenaConfigData> {
public:
    using ScoreResult = std::shared_ptr<ArenaUpdateScoreResult>;

    int indexSelect = 0;         // the selected tab of the arena's hub; tab 1 shows the ranking of the player's own tier
    int64_t NearestEnemyId = 0;  // the opponent chosen last; see GameData::SetArenaEnemyData
    int GetGroup() const override { return indexSelect == 1 ? 1 : 0; }

    ArenaService();

    // ---- server calls
    void GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetBattleHistory(ServerCallback<ArenaBattleHistories> callback, bool canShowLoading);
    // Finds at most five opponents, strongest first. With ignoreParam, searches anew; otherwise returns the last ones again.
    void BattleFind(bool ignoreParam, ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetDataPlayerBattle(int64_t playerId, ServerCallback<RankedPlayer> callback, bool canShowLoading);  // includes heroes
    // With SUCCESS, the result is never null.
    void UpdateScore(const ArenaBattleHistory& history, ServerCallback<ScoreResult> callback, bool canShowLoading);

    // ---- the cache
    using SeasonService::CheckIsMe;
    bool CheckIsMe(const BaseUserServerData& profile) const { return CheckIsMe(profile.playerId); }
    RankedPlayer GetDataPlayerInRank(int64_t playerId) const;  // from the ranking of all players; null if not in it
    void CalculateRankIndex(int group);  // finds the player's place. group: 0 for all players, 1 for the player's tier
    void CleanCacheYourData() { yourData = nullptr; }

    // ---- entry
    bool CheckPlayArena(bool showNoti) const { return entry.CheckPlay(showNoti); }
    void ShoNotiUnlockAt() const { entry.ShowNotiUnlockAt(); }

    // ---- battles. The device remembers a battle in progress, so that quitting counts as a loss.
    void StartBattle();
    void EndBattle(const ArenaBattleHistory& result);  // the device keeps the result until the server has answered the report
    void CleanFindData();  // forgets the opponents of the last search, so that BattleFind offers new ones
    // Reports stored results to the server. A battle that was left counts as lost.
    void CheckUpdateScore(Answer<> callback, bool canShowLoading);

    // ---- rules
    static ArenaServerRankType GetServerRankType(int elo);
    int GetCalculateEloPoint(int eloPlayer, int eloEnemy, bool isWin) const;  // number of points, without the sign
    float GetReduceDamagePercent(TeamType team) const;  // factor for the damage that this team's heroes deal

private:
    SeasonUserData& Saved() const override;
    bool& CanCheckClaim() const override;
    void TakeYourData(int group) override;
    void HandleSeason(int group, const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandleBattleFind(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandlePlayerBattle(const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& player);
    void HandleScore(int64_t time, const ServerCallback<ScoreResult>& callback, GameClientCode code, const ScoreResult& result);
    void ReportNext(const Action<>& callback, bool canShowLoading);
    void HandleUnreported(const Action<>& callback, bool canShowLoading, GameClientCode code, const RankedPlayer& opponent);

    std::array<RankedPlayers, 2> seasonData;  // rankings by GetGroup(); empty until fetched
};
