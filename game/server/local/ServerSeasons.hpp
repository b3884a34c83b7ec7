// Seasons, rankings and season rewards of the local server, for both arena and survival.
#pragma once
#include <fmt/format.h>

#include "game/config/liveops/EventOnlineType.hpp"
#include "game/server/local/ServerState.hpp"
#include "game/server/services/ServerClaims.hpp"

class SurvivalConfigData;

class ServerSeasons {
public:
    ServerSeasons(ServerState& state, EventOnlineType mode);

    int Current() const { return current; }
    void SetTimes(SurvivalConfigData& config) const;  // sets the number of the current season, and the start of season 0

    RankedPlayers Ranking(int season) const;  // players by rank, without their heroes' data; leaves out locked accounts
    RankedPlayer RecordOf(ServerAccount& account) const;    // the player's current record, with due and claimed rewards
    RankedPlayer RecordWithHeroes(int64_t playerId) const;  // the record of a real or made-up player; null for an unknown id
    SeasonResult& TakePart(ServerAccount& account) const;   // the player's result in the current season; adds it if missing
    std::vector<Owed<SurvivalRewardClaim>> Claim(ServerAccount& account) const;  // claims the due rewards, oldest first

private:
    bool IsArena() const { return mode == EventOnlineType::Arena; }
    ServerAccount::Results& ResultsOf(ServerAccount& account) const { return IsArena() ? account.arena : account.survival; }
    SeasonResult CurrentResult(ServerAccount& account) const;
    SurvivalRewardClaims Rewards(ServerAccount& account, bool areClaimed) const;
    std::string RewardName(int season) const { return fmt::format("{} {}", LowerNameOf(mode), season); }

    ServerState& state;
    EventOnlineType mode;
    int64_t startTime;
    int current;
};
