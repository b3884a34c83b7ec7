// Records of arena battles, as sent to and from the server.
#pragma once
#include "game/server/services/ServerSurvivalUserData.hpp"

// One battle from the player's view: the opponent's profile and the outcome. In the history, Score is the points won or lost.
struct ArenaBattleHistory : ServerSurvivalUserData {
    KEYED("time", int64_t, Time);
    KEYED("is_win", bool, IsWin);

    static ArenaBattleHistory Clone(const BaseUserServerData& opponent) {
        ArenaBattleHistory history;
        history.playerId = opponent.playerId;
        history.CopyInfo(opponent);
        return history;
    }
    bool CheckReply() { return ServerSurvivalUserData::CheckReply() && IsPlausibleTime(Time); }
};
using ArenaBattleHistories = std::vector<std::shared_ptr<ArenaBattleHistory>>;

struct ArenaFindPlayerParam {
    using PlayerIds = std::vector<int64_t>;
    KEYED("03", std::shared_ptr<PlayerIds>, arenaFindPlayerIdData);  // opponents of the last search; null: starts a new search
    KEYED("04", PlayerIds, listIgnore);                              // players whom the search leaves out
};

struct ArenaUpdateScoreResult {
    KEYED("score", int, Score);  // the player's new Elo
    KEYED("elo", int, Elo);      // by how much the battle changed the Elo

    bool CheckReply() const { return IsPlausibleNumber(Score) && IsPlausibleNumber(Elo); }
};
