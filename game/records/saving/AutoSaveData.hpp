// The save queue: writes one waiting record at a time, so that a burst of saves stalls no frame. Records are written as they
// are then, not as they were when they asked.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

COMPONENT_BASE(AutoSaveData, SceneSingleton<AutoSaveData>) {
    void AddStack(ISaveRoamingData & saveData, bool canSaveCloud, bool forceSave);
    void ClearStack() { mapData.clear(); }
    static void Finish();  // before records are replaced: writes all that wait, also what a battle holds back

    void OnUpdate(Hook) override;
    void OnPause(Hook) override;  // the player may not come back
    void OnDestroy(Hook) override { SaveAll(false); }

private:
    bool SaveOne(bool alsoInBattle);
    void SaveAll(bool alsoInBattle);
    static constexpr float TIME_DELTA = 0.5f, TIME_DELTA_FAST = 0.02f;  // seconds to the next look: idle, with records waiting
    float timeCurrent = TIME_DELTA;
    std::map<std::string, std::shared_ptr<ISaveRoamingData>, std::less<>> mapData;  // by class name
};
