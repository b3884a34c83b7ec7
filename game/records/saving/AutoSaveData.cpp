#include "game/records/saving/AutoSaveData.hpp"

#include "engine/services/PreferenceStore.hpp"
#include "game/battle/BattleManager.hpp"

REGISTER(AutoSaveData);

void AutoSaveData::AddStack(ISaveRoamingData& saveData, bool canSaveCloud, bool forceSave) {
    if (!saveData.canSaveData) return;  // must not push out one that waits
    saveData.canSaveCloud |= canSaveCloud;
    saveData.forceSaveData |= forceSave;
    mapData.insert_or_assign(std::string(saveData.ClassName()), saveData.shared_from_this());
    timeCurrent = std::min(timeCurrent, TIME_DELTA_FAST);
}

void AutoSaveData::OnUpdate(Hook) {
    timeCurrent -= Clock::delta;
    if (timeCurrent > 0) return;
    timeCurrent = SaveOne(false) && !mapData.empty() ? TIME_DELTA_FAST : TIME_DELTA;
}

void AutoSaveData::OnPause(Hook) {
    SaveAll(false);
    PreferenceStore::Flush();
}

void AutoSaveData::Finish() {
    if (Instance()) Instance()->SaveAll(true);
}

void AutoSaveData::SaveAll(bool alsoInBattle) {
    while (SaveOne(alsoInBattle)) {}
}

// During a battle only what must not wait is written; the rest waits until it is won or lost.
bool AutoSaveData::SaveOne(bool alsoInBattle) {
    bool canSave = alsoInBattle || !BattleManager::IsValidInstance() || BattleManager::Instance()->isComplete;
    for (auto at = mapData.begin(); at != mapData.end(); ++at) {
        if (!canSave && !at->second->forceSaveData) continue;
        std::shared_ptr<ISaveRoamingData> record = at->second;
        mapData.erase(at);
        record->SaveDataToText();
        return true;
    }
    return false;
}
