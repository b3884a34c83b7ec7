// A player's record in a season of survival or the arena.
#pragma once
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/modes/ArenaRankType.hpp"
#include "game/server/BaseUserServerData.hpp"
#include "game/server/services/SurvivalRewardClaim.hpp"

class ArenaSeasonalRewardData;
struct ServerSurvivalUserData;
using RankedPlayer = std::shared_ptr<ServerSurvivalUserData>;
using RankedPlayers = std::vector<RankedPlayer>;
using SurvivalRewardClaims = std::vector<SurvivalRewardClaim>;

// The estimated position for a score.
struct IndexScoreFake {
    int Score = 0, Index = 0;
};

struct ServerSurvivalUserData : BaseUserServerData {
    int Index = -1;  // position in a ranking, from 0; -1: not placed
    KEYED("season", int, Season);
    KEYED("wave", int, Wave);
    KEYED("score", int, Score);
    KEYED("reward_claim", SurvivalRewardClaims, RewardsClaim);  // rewards that are due
    KEYED("reward_claimed", SurvivalRewardClaims, RewardsClaimed);
    KEYED("total_battle", int, TotalBattle);
    KEYED("win_battle", int, WinBattle);
    KEYED("streak", int, Streak);
    KEYED("can_update_data", bool, CanUpdateData);  // whether the server asks for the profile
    KEYED("is_test", bool, IsTest);
    EventOnlineType OnlineType = EventOnlineType::None;  // set by the service that fetched this record

    bool CanClaimReward() const { return !RewardsClaim.empty(); }
    void ClaimRewards();
    int LoseBattle() const { return TotalBattle - WinBattle; }
    int WinRate() const;  // share of won battles in percent

    // Sets Index. A player who is not in the list gets an estimated position. `group` is the ranking's number within its mode.
    void CalculateIndex(const RankedPlayers& rankingData, EventOnlineType type, int group);
    IndexScoreFake GetScoreFake(int group) const;
    void SetScoreFake(int group, int score, int index) { scoreFake[group] = {score, index}; }
    void ResetRankFake() { scoreFake.clear(); }

    const ArenaSeasonalRewardData& GetArenaLocalData() const;  // the rank for Score and Index
    ArenaRankType GetRankType() const;                         // the rank for Score alone

    bool IsOutdated(const BaseUserServerData& profile) const { return CanUpdateData || !HasSameInfo(profile); }
    void UpdateInfo(const BaseUserServerData& profile);                      // called when the server has accepted this profile
    static RankedPlayers Rank(RankedPlayers players, EventOnlineType type);  // sorts the best first, and sets each Index

    bool CheckReply();  // false for impossible values: GameClient then refuses the reply

private:
    int EstimateIndex(const RankedPlayers& rankingData) const;
    std::map<int, IndexScoreFake> scoreFake;
};
