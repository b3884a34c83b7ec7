// Which backups this device's save may replace without a question: its own, and the one from which it was restored. This is a
// matter of the device and no part of the save, so a new game, one on another machine and one whose file was damaged are others.
#pragma once
#include "game/server/services/BackupHead.hpp"

struct BackupOrigin {
    FIELD(std::string, saveId);
    FIELD(std::string, loss);      // what the store said of losses when the id was made
    FIELD(std::string, replaces);  // the Id of a backup of another save
    FIELD(std::string, declined);  // the save whose backup the player does not want back

    static bool IsAfterLoss();                             // something of the player's was lost on this device
    static BackupOrigin Get();                             // with a new id for a new save, and after a loss
    static void AllowToReplace(const BackupHead& backup);  // the player has taken it over, or given it up
    static void Decline(const BackupHead& backup);
    bool IsOwn(const BackupHead& backup) const { return backup.saveId == saveId || backup.Id() == replaces; }
};
