// The dialogs for backing up and restoring a save. They open from the settings; the menu also offers to restore a backup.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/server/services/BackupHead.hpp"
#include "game/server/services/PlayerService.hpp"

class BackupDialogs : public Singleton<BackupDialogs, Lasts::Always> {
public:
    void AskToBackUp();
    void AskToRestore();
    // `backups` are those of the account, newest first. Offers the newest if it is of another save and was not declined.
    void OfferBackup(const BackupHeads& backups);
    bool isRestored = false;  // a save was restored: the menu tells the player, since the reload removes all toasts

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

    bool isNewestUnknown = false;  // the newest backup was restored, but its id is not known yet
};
