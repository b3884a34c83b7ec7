/*
 * Fetches survival's ranking and hall of fame, sends scores, and carries the player's best result
 * into the save. Replies pass through a handler that ranks the players before the caller's
 * callback runs. The season's ranking is also kept in seasonData, from which TakeYourData computes
 * the player's own position.
 */
#include "game/server/services/SurvivalService.hpp"

#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/server/GameClient.hpp"

static SurvivalUserData& SavedSurvival() { return PlayerSave().EventOnlineRoamingData().survivalUserData; }

SurvivalService::SurvivalService() : SeasonService("survival-", {UnlockFeatureType::Survival_Mode, EventOnlineType::Survival}) {}

SeasonUserData& SurvivalService::Saved() const { return SavedSurvival(); }
bool& SurvivalService::CanCheckClaim() const { return SavedSurvival().CanCheckClaim; }

void SurvivalService::TakeYourData(int) {
    // HighWaves belongs to the best score and is not a record of its own: a run with more waves
    // but a lower score changes neither value.
    if (SurvivalUserData& saved = SavedSurvival(); saved.HighPoints < yourData->Score) {
        saved.HighPoints = yourData->Score;
        saved.HighWaves = yourData->Wave;
    }
    // Without a fetched ranking there is nothing to compare with, so Index keeps its value.
    if (!seasonData.empty()) yourData->CalculateIndex(seasonData, EventOnlineType::Survival, 0);
}

void SurvivalService::UpdateScore(const ServerSurvivalUserData& data, ServerCallback<bool> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<bool>("survival-update-score", WireFormat::Form(data), callback, canShowLoading);
}

void SurvivalService::GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading) {
    GameClient::Instance().CreateAndParsePOST<RankedPlayers>("survival-season", {},
                                                             {this, &SurvivalService::HandleSeason, callback}, canShowLoading);
}

void SurvivalService::HandleSeason(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players) {
    // A failed or empty reply leaves the earlier ranking in the cache, while the callback still
    // gets the reply as it came.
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

const Sprite* SurvivalService::GetSpriteIcon(int index) {
    constexpr std::array lastRanks{1, 2, 3, 20, 50, 99, 200};  // last position for each of the badges 1 to 7
    // Finds the first limit above the index, which counts from 0. Index 0 gives badge 1, index 3
    // stops at 20 and gives badge 4, and index 200 runs past the end to badge 8. A negative index,
    // meaning not placed, also gets badge 8.
    auto badge = index < 0 ? lastRanks.end() : std::ranges::upper_bound(lastRanks, index);
    return BaseData::Instance().GetSpriteAtlas("Survival", std::to_string(badge - lastRanks.begin() + 1));
}
