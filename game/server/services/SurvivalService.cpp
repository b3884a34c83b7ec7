#include "game/server/services/SurvivalService.hpp"

#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/GameClient.hpp"

static SurvivalUserData& SavedSurvival() { return PlayerSave().EventOnlineRoamingData().survivalUserData; }

// ---- the season

void SurvivalService::GetConfig(ServerCallback<Config> callback, bool canShowLoading) {
    if (Config cached = configData) {
        int season = cached->CalculateSurvivalSeasonCurrent();
        if (season == cached->SeasonCurrent && season == SavedSurvival().seasonId)
            return callback(GameClientCode::SUCCESS, cached);
    }
    GameClient::Instance().CreateAndParsePOST<Config>("survival-get-config", {}, {this, &SurvivalService::HandleConfig, callback},
                                                      canShowLoading);
}

void SurvivalService::HandleConfig(const ServerCallback<Config>& callback, GameClientCode code, const Config& config) {
    if (!IsSuccess(code)) return callback(code, config);
    if (!config) return callback(GameClientCode::ERROR_PARAM, config);
    config->TimeNextSeasonCache = config->GetTimeNextSeason();
    SavedSurvival().SetDataServer(*config);  // first, since a new season empties the cache
    configData = config;
    callback(code, config);
}

bool SurvivalService::CheckCanResetNextSeason() const {
    return configData &&
        (configData->TimeNextSeasonCache < GameSetup::Time().NowInSeconds() ||
         configData->SeasonCurrent != configData->CalculateSurvivalSeasonCurrent());
}

void SurvivalService::CleanCache() {
    yourData = nullptr;
    configData = nullptr;
}

// ---- the player's record

void SurvivalService::GetData(ServerCallback<RankedPlayer> callback, bool canShowLoading) {
    if (RankedPlayer cached = yourData) {
        PlaceYourData();
        return callback(GameClientCode::SUCCESS, cached);
    }
    GameClient::Instance().CreateAndParsePOST<RankedPlayer>("survival-get-player", {},
                                                            {this, &SurvivalService::HandleData, callback}, canShowLoading);
}

void SurvivalService::HandleData(const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& data) {
    if (IsSuccess(code)) yourData = data;
    if (IsSuccess(code) && data) {
        data->OnlineType = EventOnlineType::Survival;
        if (SurvivalUserData& saved = SavedSurvival(); saved.HighPoints < data->Score) {
            saved.HighPoints = data->Score;
            saved.HighWaves = data->Wave;
        }
        PlaceYourData();
    }
    callback(code, data);
}

void SurvivalService::PlaceYourData() {
    if (!seasonData.empty()) yourData->CalculateIndex(seasonData, EventOnlineType::Survival, 0);
}

void SurvivalService::UpdateScore(const ServerSurvivalUserData& data, ServerCallback<bool> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<bool>("survival-update-score", WireFormat::Form(data), callback, canShowLoading);
}

bool SurvivalService::CheckAndUpdateYourData(const RankedPlayer& serverData, const BaseUserServerData& profile) {
    return !serverData || serverData->IsOutdated(profile);
}

void SurvivalService::UpdatePlayerInfo(const BaseUserServerData& profile) {
    if (yourData) yourData->UpdateInfo(profile);
}

// ---- rankings and rewards

void SurvivalService::GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<RankedPlayers>("survival-season", {},
                                                             {this, &SurvivalService::HandleSeason, callback}, canShowLoading);
}

void SurvivalService::HandleSeason(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players) {
    if (IsSuccess(code) && !players.empty())
        seasonData = players = ServerSurvivalUserData::Rank(players, EventOnlineType::Survival);
    callback(code, players);
}

void SurvivalService::GetHallOfFame(ServerCallback<RankedPlayers> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<RankedPlayers>(
        "survival-get-hall-of-fame", {}, {this, &SurvivalService::HandleHallOfFame, callback}, canShowLoading);
}

void SurvivalService::HandleHallOfFame(const ServerCallback<RankedPlayers>& callback, GameClientCode code,
                                       const RankedPlayers& players) {
    callback(code, IsSuccess(code) ? ServerSurvivalUserData::Rank(players, EventOnlineType::None) : players);
}

void SurvivalService::ClaimReward(ServerCallback<SurvivalRewardClaims> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<SurvivalRewardClaims>(
        "survival-claim-reward", {}, {this, &SurvivalService::HandleClaim, callback}, canShowLoading);
}

void SurvivalService::HandleClaim(const ServerCallback<SurvivalRewardClaims>& callback, GameClientCode code,
                                  const SurvivalRewardClaims& claims) {
    if (IsSuccess(code) && yourData) yourData->ClaimRewards();
    callback(code, claims);
}

void SurvivalService::CheckClaimReward(Action<bool> callback) {
    if (!SavedSurvival().CanCheckClaim) return callback(false);
    auto answer = [](SurvivalService&, Action<bool>& callback, GameClientCode code, const RankedPlayer& data) {
        callback(IsSuccess(code) && data && data->CanClaimReward());
    };
    GetData({this, answer, callback}, true);
}

const Sprite* SurvivalService::GetSpriteIcon(int index) {
    constexpr std::array lastRanks{1, 2, 3, 20, 50, 99, 200};  // of the badges 1 to 7
    auto badge = index < 0 ? lastRanks.end() : std::ranges::upper_bound(lastRanks, index);
    return BaseData::Instance().GetSpriteAtlas("Survival", std::to_string(badge - lastRanks.begin() + 1));
}
