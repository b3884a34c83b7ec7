// The local server's routes for survival.
#include "game/server/local/LocalGameServer.hpp"
#include "game/server/local/ServerRules.hpp"
#include "game/server/local/ServerSeasons.hpp"

// Made anew for each request, so the season follows the clock and no season number is kept between
// calls.
static ServerSeasons SurvivalSeasons(RouteCall& call) { return {call.state, EventOnlineType::Survival}; }

static RouteReply SurvivalGetConfig(RouteCall& call) {
    SurvivalConfigData config = ServerRules::Instance().survival;
    SurvivalSeasons(call).SetTimes(config);
    // The maps take turns from season 1 on: with 3 maps, seasons 1 to 4 use maps 0, 1, 2 and 0.
    // The max keeps season 0 from giving a negative remainder.
    config.mapCurrent = std::max(config.SeasonCurrent - 1, 0) % ServerRules::Instance().survivalMaps;
    return RouteReply::Success(config);
}

static RouteReply SurvivalGetPlayer(RouteCall& call) { return RouteReply::Success(SurvivalSeasons(call).RecordOf(call.player)); }

static RouteReply SurvivalGetRanking(RouteCall& call) {
    ServerSeasons seasons = SurvivalSeasons(call);
    return RouteReply::Success(seasons.Ranking(seasons.Current()));
}

// The top three of each of the last ten seasons.
static RouteReply SurvivalGetHallOfFame(RouteCall& call) {
    ServerSeasons seasons = SurvivalSeasons(call);
    RankedPlayers best;
    // Leaves out the running season, whose ranking can still change. In season 12 this covers
    // seasons 2 to 11, in season 4 seasons 0 to 3.
    for (int season = std::max(seasons.Current() - 10, 0); season < seasons.Current(); season++)
        for (const RankedPlayer& player : seasons.Ranking(season))
            if (player->Index < 3) best.push_back(player);
    return RouteReply::Success(best);
}

static RouteReply SurvivalClaimReward(RouteCall& call) {
    auto claims = SurvivalSeasons(call).Claim(call.player);
    // Rewards that were sent but not confirmed are among the claims, so a repeated request gets
    // them again instead of DATA_NULL.
    return claims.empty() ? GameClientCode::DATA_NULL : RouteReply::Success(claims);
}

static RouteReply SurvivalUpdateScore(RouteCall& call) {
    if (call.player.profile.isLocked) return GameClientCode::USER_LOCK;
    std::optional<int> wave = call.Count("wave"), score = call.Count("score");
    // Both values are required, and a missing score is treated like 0. This check comes before
    // TakePart, so a bad request does not enter the player in the season.
    if (!wave || score.value_or(0) < 1) return GameClientCode::ERROR_PARAM;
    SeasonResult& result = SurvivalSeasons(call).TakePart(call.player);
    // Score and wave change together and describe the best run: after 500 points at wave 12, a run
    // with 400 points at wave 15 changes nothing. A first run is stored in any case, since a fresh
    // survival result has score 0 and the sent score is at least 1.
    if (*score > result.score) {
        result.score = *score;
        result.wave = *wave;
    }
    return RouteReply::Success(true);
}

AT_START(LocalGameServer::Add({
    {"survival-get-config", SurvivalGetConfig},
    {"survival-get-player", SurvivalGetPlayer},
    {"survival-season", SurvivalGetRanking},
    {"survival-get-hall-of-fame", SurvivalGetHallOfFame},
    {"survival-claim-reward", SurvivalClaimReward},
    {"survival-update-score", SurvivalUpdateScore},
}));
