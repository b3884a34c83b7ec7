#include "game/records/AutoSaveData.hpp"

#include "game/battle/BattleManager.hpp"

REGISTER(AutoSaveData);

static constexpr float TIME_DELTA = 0.5f, TIME_DELTA_FAST = 0.02f;  // seconds to the next look, idle and with records waiting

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
    timeCurrent = SaveOne() && !mapData.empty() ? TIME_DELTA_FAST : TIME_DELTA;
}

void AutoSaveData::CheckAndSaveData() { SaveOne(); }

void AutoSaveData::SaveAll() {
    while (SaveOne()) {}
}

// During a battle only what must not wait is written; the rest stays until the battle has ended.
bool AutoSaveData::SaveOne() {
    bool canSave = !BattleManager::IsValidInstance() || BattleManager::Instance()->isEnded;
    for (auto at = mapData.begin(); at != mapData.end(); ++at) {
        if (!canSave && !at->second->forceSaveData && at->second->canSaveData) continue;
        std::shared_ptr<ISaveRoamingData> record = at->second;
        mapData.erase(at);
        record->SaveDataToText();
        return true;
    }
    return false;
}
