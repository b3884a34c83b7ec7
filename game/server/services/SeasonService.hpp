// Base of ArenaService and SurvivalService: the season on the game server, the player's record in it and the rewards of past
// seasons, with a cache of the last successful replies.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/ServerCallback.hpp"
#include "game/server/services/SeasonEnd.hpp"
#include "game/server/services/SeasonEntry.hpp"
#include "game/server/services/ServerClaims.hpp"
#include "game/server/services/ServerSurvivalUserData.hpp"

class SeasonUserData;

template <class Service, class ConfigData> class SeasonService : public Singleton<Service> {
public:
    using Config = std::shared_ptr<ConfigData>;

    SeasonEnd end;

    // ---- server calls. GetConfig and GetData answer at once from the cache when they can.
    void GetConfig(ServerCallback<Config> callback, bool canShowLoading);  // SUCCESS always comes with a configuration
    void GetData(ServerCallback<RankedPlayer> callback, bool canShowLoading);
    // The callback must grant the rewards before it returns.
    void ClaimReward(ServerCallback<SurvivalRewardClaims> callback, bool canShowLoading);
    void CheckClaimReward(Action<bool> callback);  // the callback gets true if there is a reward to claim

    // ---- the cache
    // Whether the server's record contains an outdated profile, which must be uploaded again.
    static bool CheckAndUpdateYourData(const RankedPlayer& serverData, const BaseUserServerData& profile);
    void UpdatePlayerInfo(const BaseUserServerData& profile);  // call it when the server has accepted this profile
    bool CheckIsMe(int64_t playerId) const { return yourData && yourData->playerId == playerId; }
    void CleanCache();  // clears the cache, but keeps the rankings

    bool IsUnlock() const { return entry.IsUnlock(); }
    std::string UnlockAtFormat() const { return entry.UnlockAtFormat(); }

protected:
    SeasonService(std::string routes, SeasonEntry entry) : end(entry.event), routes(std::move(routes)), entry(entry) {}

    virtual SeasonUserData& Saved() const = 0;
    virtual bool& CanCheckClaim() const = 0;    // the field of Saved() that tells whether a reward may be unclaimed
    virtual int GetGroup() const { return 0; }  // number of the ranking that is shown
    virtual void TakeYourData(int group) = 0;   // called when yourData has arrived: finds its place in this group's ranking

    std::string routes;  // prefix of the server's routes
    SeasonEntry entry;
    RankedPlayer yourData;
    Config configData;

private:
    void HandleConfig(const ServerCallback<Config>& callback, GameClientCode code, const Config& config);
    void HandleData(int group, const ServerCallback<RankedPlayer>& callback, GameClientCode code, const RankedPlayer& data);
    using OwedRewards = std::vector<Owed<SurvivalRewardClaim>>;
    void HandleClaim(const ServerCallback<SurvivalRewardClaims>& callback, GameClientCode code, const OwedRewards& rewards);
};
