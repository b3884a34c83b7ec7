// Stores which backups this device's save may replace without a question: its own, and the one from which it was restored.
// The record belongs to the device and not to the save, so a new game, a game on another machine and one whose file was
// damaged all count as other saves.
#pragma once
#include "game/server/services/BackupHead.hpp"

struct BackupOrigin {
    FIELD(std::string, saveId);
    FIELD(std::string, loss);      // identifies the last loss of data; after another loss, the save gets a new saveId
    FIELD(std::string, replaces);  // Id of another save's backup, which this device's save may replace
    FIELD(std::string, declined);  // a save whose backup the player has declined to restore

    static bool IsAfterLoss();                             // whether player data was lost on this device
    static BackupOrigin Get();                             // the stored values; a new saveId for a new save and after a loss
    static void AllowToReplace(const BackupHead& backup);  // call it when the player has restored this backup, or given it up
    static void Decline(const BackupHead& backup);
    bool IsOwn(const BackupHead& backup) const { return backup.saveId == saveId || backup.Id() == replaces; }
};
