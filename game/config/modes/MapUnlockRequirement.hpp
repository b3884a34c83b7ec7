#pragma once
#include <tuple>

#include "engine/core/Type.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/core/CSVReader.hpp"

// The campaign stage that unlocks something. A harder difficulty counts as later than all chapters of an easier one.
struct MapUnlockRequirement {
    KEYED("map", int, unlockMapId);
    KEYED("mode", ChapterMode, unlockMapType);
    KEYED("stage", int, unlockStage);
    KEYED("time", int64_t, Time);  // seconds for which an offer lasts once unlocked

    std::string GetUnlockShort() const;
    std::string GetUnlockAt() const;
    bool CanActiveRequirment(int mapId, ChapterMode maptype, int stage) const {
        return std::tuple(unlockMapType, unlockMapId, unlockStage) <= std::tuple(maptype, mapId, stage);
    }
    void ParseData(const CSVRow& data);
};
