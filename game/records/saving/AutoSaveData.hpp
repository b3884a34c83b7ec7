// The save queue. All queued records are written in one transaction, with their values at that time. So changes that one action
// makes to several records survive a crash together, or not at all.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

struct COMPONENT_BASE(AutoSaveData, SceneSingleton<AutoSaveData>) {
    void AddStack(ISaveRoamingData& saveData, bool canSaveCloud, bool forceSave);
    void ClearStack() { mapData.clear(); }  // drops the queued records without writing them
    void CheckAndSaveData();                // writes the queue; during a battle, only if a record was added with forceSave

    static void Finish();  // writes the queue at once, even in a battle or a pause
    static bool Flush();   // like Finish, and waits for the disk; false if writing failed

    void OnUpdate(Hook) override;
    void OnPause(Hook) override { Flush(); }  // the game may be closed in the background
    void OnDestroy(Hook) override { SaveAll(); }

private:
    void SaveAll();

    // Seconds until the queue is checked again: normally, and after AddStack.
    static constexpr float TIME_DELTA = 0.5f, TIME_DELTA_FAST = 0.02f;
    float timeCurrent = TIME_DELTA;
    std::map<std::string, std::shared_ptr<ISaveRoamingData>, std::less<>> mapData;  // queued records, by class name
};
