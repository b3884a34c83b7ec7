// The arena's season on the game server, with the last good replies, and the arena's rules that need them.
#pragma once
#include <array>

#include "game/core/Singleton.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/services/ArenaBattleHistory.hpp"
#include "game/server/services/ArenaConfigData.hpp"
#include "game/server/services/SeasonEntry.hpp"

enum class TeamType : int;

class ArenaService : public Singleton<ArenaService> {
public:
    using Config = std::shared_ptr<ArenaConfigData>;
    using ScoreResult = std::shared_ptr<ArenaUpdateScoreResult>;

    int indexSelect = 0;         // the hub's selected tab, which the hub keeps here: tab 1 shows the second ranking
    int64_t NearestEnemyId = 0;  // the opponent chosen last; see GameData::SetArenaEnemyData
    int GetGroup() const { return indexSelect == 1 ? 1 : 0; }

    // ---- server calls. GetData and GetConfig answer at once from the cache when they can.
    void GetData(ServerCallback<RankedPlayer> callback, bool canShowLoading);
    void GetConfig(ServerCallback<Config> callback, bool canShowLoading);  // SUCCESS always comes with a configuration
    void GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetBattleHistory(ServerCallback<ArenaBattleHistories> callback, bool canShowLoading);
    // At most five, the strongest first. With ignoreParam, others than last time.
    void BattleFind(bool ignoreParam, ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetDataPlayerBattle(int64_t playerId, ServerCallback<RankedPlayer> callback, bool canShowLoading);  // with heroes
    void ClaimReward(ServerCallback<SurvivalRewardClaims> callback, bool canShowLoading);                    // the caller grants
    // SUCCESS always comes with a result.
    void UpdateScore(const ArenaBattleHistory& history, ServerCallback<ScoreResult> callback, bool canShowLoading);
    void CheckClaimReward(Action<bool> callback);

    // ---- the cache
    static bool CheckAndUpdateYourData(const RankedPlayer& serverData, const BaseUserServerData& profile);  // upload it?
    void UpdatePlayerInfo(const BaseUserServerData& profile);
    bool CheckIsMe(int64_t playerId) const { return yourData && yourData->playerId == playerId; }
    bool CheckIsMe(const BaseUserServerData& profile) const { return CheckIsMe(profile.playerId); }
    RankedPlayer GetDataPlayerInRank(int64_t playerId) const;  // from the first ranking; may be null
    void CalculateRankIndex(int group);
    bool CheckCanResetNextSeason() const;  // the cached season is over
    void CleanCache();
    void CleanCacheYourData() { yourData = nullptr; }

    // ---- entry
    bool CheckPlayArena() const { return entry.CheckPlay(); }
    bool IsUnlock() const { return entry.IsUnlock(); }
    void ShoNotiUnlockAt() const { entry.ShowNotiUnlockAt(); }
    std::string UnlockAtFormat() const { return entry.UnlockAtFormat(); }

    // ---- battles. The device remembers the one under way, so that quitting does not escape a loss.
    void StartBattle();
    void EndBattle(const ArenaBattleHistory& result);  // the device keeps it until the server has answered a report
    void CleanFindData();
    void CheckUpdateScore(Action<> callback, bool canShowLoading);  // reports a kept result; an unfinished battle as lost

    // ---- rules
    static ArenaServerRankType GetServerRankType(int elo);
    int GetCalculateEloPoint(int eloPlayer, int eloEnemy, bool isWin) const;  // without the sign
    float GetReduceDamagePercent(TeamType team) const;

private:
    void HandleData(int group, const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& data);
    void HandleConfig(const ServerCallback<Config>& callback, GameClientCode code, const Config& config);
    void HandleSeason(int group, const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandleBattleFind(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandlePlayerBattle(const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& player);
    void HandleClaim(const ServerCallback<SurvivalRewardClaims>& callback, GameClientCode code,
                     const SurvivalRewardClaims& claims);
    void HandleScore(const ServerCallback<ScoreResult>& callback, GameClientCode code, const ScoreResult& result);
    void HandleUnfinished(const Action<>& callback, bool canShowLoading, GameClientCode code, const RankedPlayer& opponent);

    static constexpr SeasonEntry entry{UnlockFeatureType::Arena_Mode, EventOnlineType::Arena};
    RankedPlayer yourData;
    Config configData;
    std::array<RankedPlayers, 2> seasonData;  // by group; empty until fetched
};
