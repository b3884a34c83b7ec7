// Survival's season on the game server, with the last good replies.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/services/SeasonEntry.hpp"
#include "game/server/services/ServerSurvivalUserData.hpp"
#include "game/server/services/SurvivalConfigData.hpp"

struct Sprite;

class SurvivalService : public Singleton<SurvivalService> {
public:
    using Config = std::shared_ptr<SurvivalConfigData>;

    // ---- server calls. GetConfig and GetData answer at once from the cache when they can.
    void GetConfig(ServerCallback<Config> callback, bool canShowLoading);  // SUCCESS always comes with a configuration
    void GetData(ServerCallback<RankedPlayer> callback, bool canShowLoading);
    void GetSeason(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void GetHallOfFame(ServerCallback<RankedPlayers> callback, bool canShowLoading);
    void ClaimReward(ServerCallback<SurvivalRewardClaims> callback, bool canShowLoading);  // the caller grants
    void UpdateScore(const ServerSurvivalUserData& data, ServerCallback<bool> callback, bool canShowLoading);
    void CheckClaimReward(Action<bool> callback);

    // ---- the cache
    static bool CheckAndUpdateYourData(const RankedPlayer& serverData, const BaseUserServerData& profile);  // upload it?
    void UpdatePlayerInfo(const BaseUserServerData& profile);
    bool CheckIsMe(int64_t playerId) const { return yourData && yourData->playerId == playerId; }
    bool CheckCanResetNextSeason() const;  // the cached season is over
    int GetStageId() const { return configData ? configData->MapCurrent() : 0; }
    void CleanCache();  // the ranking stays

    // ---- entry
    bool CheckPlaySurvival() const { return entry.CheckPlay(); }
    bool IsUnlock() const { return entry.IsUnlock(); }
    void ShowNotiUnlockAt() const { entry.ShowNotiUnlockAt(); }
    std::string UnlockAtFormat() const { return entry.UnlockAtFormat(); }

    static const Sprite* GetSpriteIcon(int index);  // the badge of a position in the ranking

private:
    void PlaceYourData();
    void HandleConfig(const ServerCallback<Config>& callback, GameClientCode code, const Config& config);
    void HandleData(const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& data);
    void HandleSeason(const ServerCallback<RankedPlayers>& callback, GameClientCode code, RankedPlayers players);
    void HandleHallOfFame(const ServerCallback<RankedPlayers>& callback, GameClientCode code, const RankedPlayers& players);
    void HandleClaim(const ServerCallback<SurvivalRewardClaims>& callback, GameClientCode code,
                     const SurvivalRewardClaims& claims);

    static constexpr SeasonEntry entry{UnlockFeatureType::Survival_Mode, EventOnlineType::Survival};
    RankedPlayer yourData;
    Config configData;
    RankedPlayers seasonData;  // empty until fetched
};
