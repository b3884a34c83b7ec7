// Backing up and restoring, with the questions before it: for the settings, and for the menu, which offers a backup by itself.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/services/BackupHead.hpp"
#include "game/server/services/PlayerService.hpp"

class BackupDialogs : public Singleton<BackupDialogs, Lasts::Always> {
public:
    void AskToBackUp();
    void AskToRestore();
    // Of the account, the newest first: asks when that is of another save, and the player has not declined it.
    void OfferBackup(const BackupHeads& backups);
    bool isRestored = false;  // the player is told in the menu, since the reload ends all toasts

private:
    void BackUp();
    void HandleBackup(GameClientCode code, bool data);
    void HandleRefusal(GameClientCode code, const BackupHeads& backups);
    void Replace(const BackupHead& backup);

    void ChooseBackup(GameClientCode code, const BackupHeads& backups);
    void AskForEach(const BackupHeads& backups, int index);  // the newest first
    void Restore(const BackupHeads& backups, int index);
    void HandleRestore(const BackupHeads& backups, GameClientCode code, const PlayerService::SaveRoot& root);
    void AskAgain(const BackupHeads& before, GameClientCode code, const BackupHeads& backups);

    bool isNewestUnknown = false;  // it has been restored, but the server had not told which it is
};
