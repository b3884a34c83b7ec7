// The save queue: writes one waiting record at a time, so that a burst of saves stalls no frame. Records are written as they
// are then, not as they were when they asked.
#pragma once
#include "game/core/SceneSingleton.hpp"
#include "game/records/ISaveRoamingData.hpp"

COMPONENT_BASE(AutoSaveData, SceneSingleton<AutoSaveData>) {
    void AddStack(ISaveRoamingData & saveData, bool canSaveCloud, bool forceSave);
    void CheckAndSaveData();  // writes the first that may be written
    void SaveAll();           // the application may not come back: whatever may be written is
    void ClearStack() { mapData.clear(); }

    void OnUpdate(Hook) override;
    void OnPause(Hook) override { SaveAll(); }
    void OnDestroy(Hook) override { SaveAll(); }

private:
    bool SaveOne();
    std::map<std::string, std::shared_ptr<ISaveRoamingData>, std::less<>> mapData;  // by class name
    float timeCurrent = 0;
};
