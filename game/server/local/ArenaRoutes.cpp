// The local server's routes for the arena.
#include "game/items/DataUtility.hpp"
#include "game/server/WireFormat.hpp"
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/local/ServerRules.hpp"
#include "game/server/local/ServerSeasons.hpp"
#include "game/server/services/ArenaService.hpp"

// Each handler takes a RouteCall, works on the arena's seasons through a ServerSeasons built for
// that call, and returns data or a refusal code. Handlers change call.state and call.player in
// place and save nothing themselves, since LocalGameServer compares the state's JSON after the
// call and stores it if it differs. A battle takes two calls: one offers opponents, the other
// turns the reported result into points and a history entry.
static ServerSeasons ArenaSeasons(RouteCall& call) { return {call.state, EventOnlineType::Arena}; }

static RouteReply ArenaGetConfig(RouteCall& call) {
    // Works on a copy, so the season's times do not end up in the shared rules.
    ArenaConfigData config = ServerRules::Instance().arena;
    ArenaSeasons(call).SetTimes(config);
    return RouteReply::Success(config);
}

static RouteReply ArenaGetPlayer(RouteCall& call) { return RouteReply::Success(ArenaSeasons(call).RecordOf(call.player)); }
static RouteReply ArenaGetHistory(RouteCall& call) { return RouteReply::Success(call.player.history); }

static RouteReply ArenaClaimReward(RouteCall& call) {
    auto claims = ArenaSeasons(call).Claim(call.player);
    return claims.empty() ? GameClientCode::DATA_NULL : RouteReply::Success(claims);
}

// The ranking of all players, or only of those in the caller's tier.
template <bool isOwnTier> static RouteReply ArenaGetRanking(RouteCall& call) {
    ServerSeasons seasons = ArenaSeasons(call);
    RankedPlayers players = seasons.Ranking(seasons.Current());
    if (isOwnTier) {
        ArenaServerRankType tier = ArenaService::GetServerRankType(seasons.RecordOf(call.player)->Score);
        std::erase_if(players,
                      [&](const RankedPlayer& player) { return ArenaService::GetServerRankType(player->Score) != tier; });
    }
    return RouteReply::Success(players);
}

static RouteReply ArenaGetSeasonPlayer(RouteCall& call) {
    RankedPlayer player = ArenaSeasons(call).RecordWithHeroes(call.PlayerId().value_or(0));
    return player ? RouteReply::Success(player) : GameClientCode::NOT_FOUND;
}

static RankedPlayers DrawFairOpponents(RankedPlayers players, const ServerSurvivalUserData& own) {
    const ServerRules& rules = ServerRules::Instance();
    // Distance in score points: the gap between the scores plus eloPerDoubledPower for each
    // doubling or halving of power. With an own power of 1000, an opponent of 4000 or 250 adds
    // twice that value. Without own power only the scores count, and the floor of 1 keeps log2
    // away from zero.
    auto distance = [&](const RankedPlayer& other) {
        double doublings = own.power > 0 ? std::log2(double(std::max(other->power, 1)) / own.power) : 0;
        return std::abs(other->Score - own.Score) + std::abs(doublings) * rules.eloPerDoubledPower;
    };
    std::ranges::stable_sort(players, {}, distance);
    // The first cut keeps the nearest opponents, the shuffle varies which of them are offered, and
    // the second cut limits the offer. The min keeps resize from adding empty entries to a short
    // list.
    players.resize(std::min(players.size(), size_t(rules.opponentsConsidered)));
    players = DataUtility::Shuffle(std::move(players));
    players.resize(std::min(players.size(), size_t(rules.opponentsOffered)));
    return players;
}

static RouteReply ArenaBattleFind(RouteCall& call) {
    ArenaFindPlayerParam param;
    if (!WireFormat::Read(call.request.body, param)) return GameClientCode::DESERIALIZE_DATA_FAIL;
    if (call.player.profile.isLocked) return GameClientCode::USER_LOCK;
    ServerSeasons seasons = ArenaSeasons(call);
    RankedPlayers players = seasons.Ranking(seasons.Current()), offeredBefore;
    // Keeps callers from being offered themselves.
    param.listIgnore.push_back(call.player.profile.playerId);
    std::erase_if(players, [&](const RankedPlayer& player) { return std::ranges::count(param.listIgnore, player->playerId); });
    // Opponents named in the request are offered again while they are still ranked and not
    // ignored. New ones are drawn only if none of them is left.
    for (const RankedPlayer& player : players)
        if (param.arenaFindPlayerIdData && std::ranges::count(*param.arenaFindPlayerIdData, player->playerId))
            offeredBefore.push_back(player);
    return RouteReply::Success(offeredBefore.empty() ? DrawFairOpponents(players, *seasons.RecordOf(call.player))
                                                     : offeredBefore);
}

static RouteReply ArenaUpdateScore(RouteCall& call) {
    if (call.player.profile.isLocked) return GameClientCode::USER_LOCK;
    const ServerRules& rules = ServerRules::Instance();
    ServerSeasons seasons = ArenaSeasons(call);
    RankedPlayer opponent = seasons.RecordWithHeroes(call.PlayerId().value_or(0));
    if (!opponent) return GameClientCode::NOT_FOUND;
    ArenaBattleHistory battle = ArenaBattleHistory::Clone(*opponent);
    battle.IsWin = call.form["is_win"] == "True";
    // This is the last check that can refuse, so a refused report leaves score and history
    // untouched.
    if (!FromJson(call.form["time"], battle.Time) || !IsPlausibleTime(battle.Time)) return GameClientCode::ERROR_PARAM;

    SeasonResult& result = seasons.TakePart(call.player);
    std::vector<ArenaBattleHistory>& history = call.player.history;
    bool isRepeated = !history.empty() && history[0].playerId == battle.playerId && history[0].Time == battle.Time;
    if (!isRepeated) {  // if the game sends the same result again, it is answered, but not counted again
        int points = ArenaConfigData::CalculateEloPoint(result.score, opponent->Score, battle.IsWin, rules.arena.coefficientElo,
                                                        rules.arena.minEloPoint);
        // A loss takes at most what the player has: with 20 points at stake and a score of 12,
        // Score becomes -12 and the result 0.
        battle.Score = battle.IsWin ? points : -std::min(points, result.score);
        result.score += battle.Score;
        result.battles++;
        result.wins += battle.IsWin;
        result.streak = battle.IsWin ? result.streak + 1 : 0;
        history.insert(history.begin(), battle);
        history.resize(std::min(history.size(), size_t(rules.historyLength)));
    }
    // For a repeated report the front entry is the battle counted earlier, so the reply shows its
    // points again. historyLength must be at least 1, or at(0) throws.
    return RouteReply::Success(ArenaUpdateScoreResult{result.score, std::abs(history.at(0).Score)});
}

AT_START(LocalGameServer::Add({
    {"arena-get-config", ArenaGetConfig},
    {"arena-get-player", ArenaGetPlayer},
    {"arena-get-history", ArenaGetHistory},
    {"arena-claim-reward", ArenaClaimReward},
    {"arena-get-season", ArenaGetRanking<false>},
    {"arena-get-season-rank", ArenaGetRanking<true>},
    {"arena-get-season-player", ArenaGetSeasonPlayer},
    {"arena-battle-find", ArenaBattleFind},
    {"arena-update-score", ArenaUpdateScore},
}));
