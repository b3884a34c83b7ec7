/*
 * Keeps one JSON record in the device's preferences. Each change reads it through Get, alters one
 * part and stores the whole again, so Get is also where a missing or outdated record is replaced.
 */
#include "game/server/services/BackupOrigin.hpp"

#include "engine/core/Data.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/RandomId.hpp"

static constexpr const char* originKey = "BackupOrigin";
static void StoreOrigin(const BackupOrigin& origin) { PreferenceStore::Set(originKey, ToJson(origin)); }

bool BackupOrigin::IsAfterLoss() { return !PreferenceStore::Get(TextStore::lossKey).empty(); }

BackupOrigin BackupOrigin::Get() {
    BackupOrigin origin;
    FromJson(PreferenceStore::Get(originKey, "{}"), origin);
    std::string loss = PreferenceStore::Get(TextStore::lossKey);
    // A changed loss marker makes the record invalid as a whole: replaces and declined go too. The
    // new record is stored at once, so that the next call returns the same saveId.
    if (!origin.saveId.empty() && origin.loss == loss) return origin;
    origin = BackupOrigin();
    origin.saveId = RandomId();
    origin.loss = loss;
    StoreOrigin(origin);
    return origin;
}

void BackupOrigin::AllowToReplace(const BackupHead& backup) {
    BackupOrigin origin = Get();
    origin.replaces = backup.Id();
    origin.declined.clear();  // so that the game offers later backups of the declined save again
    StoreOrigin(origin);
}

void BackupOrigin::Decline(const BackupHead& backup) {
    BackupOrigin origin = Get();
    origin.declined = backup.saveId;
    StoreOrigin(origin);
}
