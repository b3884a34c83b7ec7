// Server calls about the player as a whole. The callers grant received items, and show the results.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/ServerCallback.hpp"

class BaseItem;
class BaseRoamingData;
struct BackupHead;
struct BaseItemParse;
template <class T> struct Owed;
struct BaseUserServerData;
struct DataParseCheckVersion;
struct ParamBackupData;

class PlayerService : public Singleton<PlayerService, Lasts::Always> {
public:
    using Items = std::vector<std::shared_ptr<BaseItem>>;
    using SaveRoot = std::shared_ptr<BaseRoamingData>;

    // Sets the clock to the server's time, unless this was done before. The callback gets true if the clock is set.
    void SetupTimeAndVerify(Action<bool> callback);
    // The callback must grant the items before it returns.
    void ClaimGiftCode(const std::string& giftCode, const std::string& account, ServerCallback<Items> callback);
    // Uploads the profile of the running save, or dataFake instead.
    void UpdateInfo(ServerCallback<bool> callback = {}, bool canShowLoading = false,
                    const BaseUserServerData* dataFake = nullptr);

    // ---- backups. Only one runs at a time, so that an older save cannot overtake a newer one.
    // Does not replace a backup of another save, but answers EXIST: see BackupOrigin.
    void BackupData(SaveRoot userData, ServerCallback<bool> callback, bool canShowLoading);
    void GetBackups(ServerCallback<std::vector<BackupHead>> callback, bool canShowLoading);  // the newest backup comes first
    // The callback gets the restored save, or null on failure, and must make it the running save. Without an id, restores the
    // newest backup.
    void RestoreData(ServerCallback<SaveRoot> callback, bool canShowLoading, const std::string& backupId = {});
    void AutoBackupData();  // at most once a minute, and only if the player is signed in and HasProgressToBackUp
    void ResetTimeAutoBackup() { timeCanAutoBackup = 0; }  // lets AutoBackupData make a backup without waiting
    static bool HasProgressToBackUp();                     // whether the player has won enough stages of the campaign

    // A number that identifies the player to others. The auth token cannot be found out from it. Empty before the first
    // sign-in.
    static std::string PublicId();
    static int64_t PublicIdOf(const std::string& authToken);

private:
    struct Backup {
        SaveRoot userData;
        std::vector<ServerCallback<bool>> callbacks;
        bool canShowLoading = false;
    };
    using OwedItems = std::vector<Owed<BaseItemParse>>;
    static void VerifyTime(const DataParseCheckVersion& data);
    void HandleTime(const Action<bool>& callback, GameClientCode code, const std::shared_ptr<DataParseCheckVersion>& data);
    void HandleGift(const ServerCallback<Items>& callback, GameClientCode code, const std::shared_ptr<OwedItems>& items);
    void HandleInfo(const std::shared_ptr<BaseUserServerData>& profile, const ServerCallback<bool>& callback, GameClientCode code,
                    bool data);
    void SendBackup();
    void HandleBackup(GameClientCode code, bool data);
    void HandleAutoBackup(GameClientCode code, bool data);
    void HandleRestore(const ServerCallback<SaveRoot>& callback, GameClientCode code,
                       const std::shared_ptr<ParamBackupData>& backup);

    double timeCanAutoBackup = 0;  // earliest time of the next automatic backup, by Clock::real
    Backup running, pending;       // `userData` is null when no backup runs or waits
};
