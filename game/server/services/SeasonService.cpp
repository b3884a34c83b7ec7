/*
 * Fetches a season's configuration and the player's record, and claims rewards, for both the arena
 * and survival. Successful replies are kept in `configData` and `yourData`, and later calls are
 * answered from them. The derived service supplies the saved record, the claim flag and the
 * ranking group through virtual methods.
 */
#include "game/server/services/SeasonService.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/modes/SeasonUserData.hpp"
#include "game/server/GameClient.hpp"
#include "game/server/services/ArenaService.hpp"
#include "game/server/services/SurvivalService.hpp"

// ---- the season

template <class S, class C> void SeasonService<S, C>::GetConfig(ServerCallback<Config> callback, bool canShowLoading) {
    // The cache counts only while its season still runs and matches the saved one: a cached season
    // 7 with a saved 8 is fetched again. The local pointer keeps the configuration alive if the
    // callback clears the cache.
    if (Config cached = configData; cached && !end.HasPassed() && cached->SeasonCurrent == Saved().seasonId)
        return callback(GameClientCode::SUCCESS, cached);
    GameClient::Instance().CreateAndParsePOST<Config>(routes + "get-config", {}, {this, &SeasonService::HandleConfig, callback},
                                                      canShowLoading);
}

template <class S, class C>
void SeasonService<S, C>::HandleConfig(const ServerCallback<Config>& callback, GameClientCode code, const Config& config) {
    if (!IsSuccess(code)) return callback(code, config);
    if (!config) return callback(GameClientCode::ERROR_PARAM, config);
    // Compares the new time with the one in the record, so it must run before SetDataServer
    // changes the record.
    end.Await(config->GetTimeNextSeason());
    Saved().SetDataServer(*config);  // must come first, since it empties the cache when a new season has begun
    configData = config;
    callback(code, config);
}

template <class S, class C> void SeasonService<S, C>::CleanCache() {
    yourData = nullptr;
    configData = nullptr;
}

// ---- the player's record

template <class S, class C> void SeasonService<S, C>::GetData(ServerCallback<RankedPlayer> callback, bool canShowLoading) {
    // Passes a copy of the pointer, so the record outlives a CleanCache made by the callback.
    if (yourData) return HandleData(GetGroup(), callback, GameClientCode::SUCCESS, RankedPlayer(yourData));
    // The group is noted when the request is sent, so the reply goes to the ranking shown then,
    // even if another is shown by now.
    GameClient::Instance().CreateAndParsePOST<RankedPlayer>(
        routes + "get-player", {}, {this, &SeasonService::HandleData, GetGroup(), callback}, canShowLoading);
}

template <class S, class C> void SeasonService<S, C>::HandleData(int group, const ServerCallback<RankedPlayer>& callback,
                                                                 GameClientCode code, const RankedPlayer& data) {
    // A success without a record empties the cache, so the next GetData asks the server again.
    if (IsSuccess(code)) yourData = data;
    if (IsSuccess(code) && data) {
        data->OnlineType = entry.event;
        TakeYourData(group);
    }
    callback(code, data);
}

template <class S, class C>
bool SeasonService<S, C>::CheckAndUpdateYourData(const RankedPlayer& serverData, const BaseUserServerData& profile) {
    // A missing record counts as outdated, so the profile is uploaded then, too.
    return !serverData || serverData->IsOutdated(profile);
}

template <class S, class C> void SeasonService<S, C>::UpdatePlayerInfo(const BaseUserServerData& profile) {
    if (yourData) yourData->UpdateInfo(profile);
}

// ---- the rewards of past seasons

template <class S, class C>
void SeasonService<S, C>::ClaimReward(ServerCallback<SurvivalRewardClaims> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<OwedRewards>(routes + "claim-reward", {},
                                                           {this, &SeasonService::HandleClaim, callback}, canShowLoading);
}

template <class S, class C> void SeasonService<S, C>::HandleClaim(const ServerCallback<SurvivalRewardClaims>& callback,
                                                                  GameClientCode code, const OwedRewards& rewards) {
    ServerClaims::Settle(code, rewards, [&](GameClientCode settled, const SurvivalRewardClaims& due) {
        // Any answer, even a refusal, ends the checks for rewards. Without an answer the flag
        // stays, and a later check can ask again.
        if (IsAnswered(settled)) CanCheckClaim() = false;
        // Updates the cached record as well, since CheckClaimReward may be answered from it
        // without a request.
        if (IsSuccess(code) && yourData) yourData->ClaimRewards();
        callback(settled, due);
    });
}

template <class S, class C> void SeasonService<S, C>::CheckClaimReward(Action<bool> callback) {
    if (!CanCheckClaim()) return callback(false);
    auto answer = [](SeasonService&, Action<bool>& callback, GameClientCode code, const RankedPlayer& data) {
        // A failed request reads as no reward, but leaves the flag set for the next check.
        callback(IsSuccess(code) && data && data->CanClaimReward());
    };
    GetData({this, answer, callback}, false);  // without a loading indicator: the main menu's red dots call this, too
}

// The template's methods are defined in this file, so a further service needs its own line here,
// or it will not link.
template class SeasonService<ArenaService, ArenaConfigData>;
template class SeasonService<SurvivalService, SurvivalConfigData>;
