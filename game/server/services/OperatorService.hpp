// The game server's calls for operators. While another player's save is shown, nothing is saved, and the client sends no other
// requests.
#pragma once
#include "game/server/GameClient.hpp"
#include "game/server/services/GiftCodeCreateItem.hpp"

class BaseRoamingData;
struct ParamBackupData;

class OperatorService : public Singleton<OperatorService> {
public:
    using SaveRoot = std::shared_ptr<BaseRoamingData>;
    using GiftCode = std::shared_ptr<GiftCodeCreateItem>;
    using Done = ServerCallback<bool>;

    void CleanCache(Done callback, bool canShowLoading);
    void LockPlayer(const std::string& playerId, Done callback, bool canShowLoading);
    void UnlockPlayer(const std::string& playerId, Done callback, bool canShowLoading);
    void UpdateSurvivalScore(const std::string& playerId, int wave, int score, Done callback, bool canShowLoading);
    void UpdateArenaScore(const std::string& playerId, int score, Done callback, bool canShowLoading);
    void GetPlayerId(const std::string& authToken, ServerCallback<int64_t> callback, bool canShowLoading);
    void CreateGiftCode(BaseRoamingData& userData, const GiftCodeCreateItem& data, ServerCallback<GiftCode> callback,
                        bool canShowLoading);  // refused unless userData is signed in

    // The loaded save is never stored on this device. With canReload, the game shows it (AnotherSave::View) once the callback
    // has run.
    void LoadDataPlayer(const std::string& playerId, bool canReload, ServerCallback<SaveRoot> callback, bool canShowLoading);
    void SaveDataPlayer(BaseRoamingData& userData, Done callback, bool canShowLoading);  // userData replaces its owner's backup

private:
    template <class T>
    static void Post(const char* route, GameClient::Param param, ServerCallback<T> callback, bool canShowLoading);
    void HandleLoaded(bool canReload, const ServerCallback<SaveRoot>& callback, GameClientCode code,
                      const std::shared_ptr<ParamBackupData>& backup);
};
