/*
 * Collects changed records by class name and writes them together after a short delay. AddStack
 * queues a record, OnUpdate counts down to the next check, and SaveAll turns the whole queue into
 * texts and stores them with one call. Finish and Flush skip both the delay and the battle check.
 */
#include "game/records/saving/AutoSaveData.hpp"

#include <algorithm>
#include "engine/services/PreferenceStore.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/saving/DocumentLog.hpp"
#include "game/server/services/PlayerService.hpp"

REGISTER(AutoSaveData);

void AutoSaveData::AddStack(ISaveRoamingData& saveData, bool canSaveCloud, bool forceSave) {
    if (!saveData.canSaveData) return;  // another player's record must not replace the queued record of the same class
    // The flags add up until the next write, so a later call with false does not cancel an earlier
    // request.
    saveData.canSaveCloud |= canSaveCloud;
    saveData.forceSaveData |= forceSave;
    mapData.insert_or_assign(std::string(saveData.ClassName()), saveData.shared_from_this());
    // Only ever shortens the wait: 0.3 seconds left become 0.02, while 0.01 stays. Repeated calls
    // therefore cannot put off the write.
    timeCurrent = std::min(timeCurrent, TIME_DELTA_FAST);
}

void AutoSaveData::OnUpdate(Hook) {
    timeCurrent -= Clock::delta;
    if (timeCurrent > 0) return;
    timeCurrent = TIME_DELTA;
    CheckAndSaveData();
}

// In a battle, one forced record is enough to write all: a purchase forces only the shop record, but gems are in the wallet.
void AutoSaveData::CheckAndSaveData() {
    bool canSave = !BattleManager::IsValidInstance() || BattleManager::Instance()->isEnded;
    if (canSave || std::ranges::any_of(mapData, [](const auto& entry) { return entry.second->forceSaveData; })) SaveAll();
}

void AutoSaveData::Finish() {
    if (Instance()) Instance()->SaveAll();
}

bool AutoSaveData::Flush() {
    Finish();
    return PreferenceStore::Flush();
}

void AutoSaveData::SaveAll() {
    std::map<std::string, std::string> texts;
    bool canSaveCloud = false;
    // Empties the queue before the loop, so a record added meanwhile waits for the next write and
    // does not disturb the iteration.
    for (const auto& [name, record] : std::exchange(mapData, {})) {
        // Saving may have been disabled after the record was queued.
        if (!record->canSaveData) continue;
        texts.emplace(name, record->ToText());
        canSaveCloud |= std::exchange(record->canSaveCloud, false);
        record->forceSaveData = false;
    }
    if (!texts.empty()) PreferenceStore::Set(texts);
    if (GameSetup::IsTest())
        for (const auto& [key, text] : texts)
            Log::Warning("[Data]<b> Save data key: </b>{} Data: {}", key, DocumentForLog(key, text));
    // One request among the written records is enough for one backup, which starts after the texts
    // were handed to the store.
    if (canSaveCloud) PlayerService::Instance().AutoBackupData();
}
