// The dialogs for backing up and restoring a save. They open from the settings; the menu also offers to restore a backup.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/services/BackupHead.hpp"
#include "game/server/services/PlayerService.hpp"

class BackupDialogs : public Singleton<BackupDialogs, Lasts::Always> {
public:
    void AskToBackUp();
    void AskToRestore();
    // Offers to restore the newest of the account's backups, if it belongs to another save and was not declined before.
    void OfferBackup(const BackupHeads& backups);
    bool isRestored = false;  // whether the menu must tell the player that a save was restored

private:
    void BackUp();
    void HandleBackup(GameClientCode code, bool data);
    void HandleRefusal(GameClientCode code, const BackupHeads& backups);
    void Replace(const BackupHead& backup);

    void ChooseBackup(GameClientCode code, const BackupHeads& backups);
    void AskForEach(const BackupHeads& backups, int index);  // asks about one backup after the other, from the newest on
    void Restore(const BackupHeads& backups, int index);
    void HandleRestore(const BackupHeads& backups, GameClientCode code, const PlayerService::SaveRoot& root);
    void AskAgain(const BackupHeads& before, GameClientCode code, const BackupHeads& backups);

    bool isNewestUnknown = false;  // whether the newest backup was restored without knowing its id
};
