// The save queue. All records that wait are written in one transaction, in the state they have by then, so what one action
// changes in several records survives a crash together or not at all.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct COMPONENT_BASE(AutoSaveData, SceneSingleton<AutoSaveData>) {
    void AddStack(ISaveRoamingData& saveData, bool canSaveCloud, bool forceSave);
    void ClearStack() { mapData.clear(); }
    void CheckAndSaveData();  // one tick: during a battle it writes only when a waiting record is forced

    static void Finish();  // writes all that waits now, even in a battle or a pause
    static bool Flush();   // the same, and waits for the disk; false when the write failed

    void OnUpdate(Hook) override;
    void OnPause(Hook) override { Flush(); }  // the player may not come back
    void OnDestroy(Hook) override { SaveAll(); }

private:
    void SaveAll();

    static constexpr float TIME_DELTA = 0.5f, TIME_DELTA_FAST = 0.02f;  // seconds to the next tick: idle, after a request
    float timeCurrent = TIME_DELTA;
    std::map<std::string, std::shared_ptr<ISaveRoamingData>, std::less<>> mapData;  // by class name
};
