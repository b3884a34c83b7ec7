// The player's progress in a quest, and which of its levels were claimed.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/GetOrCreate.hpp"

struct QuestLevelUserData {
    KEYED("01", int, id);
    KEYED("02", bool, received);
};

struct QuestUserData : std::enable_shared_from_this<QuestUserData> {
    KEYED("01", int, id);          // the quest's index in its table
    KEYED("02", int, indexLevel);  // the level in progress, from 0
    KEYED("03", std::vector<std::shared_ptr<QuestLevelUserData>>, levels);
    KEYED("04", int, count);  // the player's progress so far; not reset between levels

    QuestLevelUserData& GetLevel(int level) { return GetOrCreate(levels, &QuestLevelUserData::id, level); }
    QuestLevelUserData& GetCurrentLevel() { return GetLevel(indexLevel); }
    void Reset() {
        count = indexLevel = 0;
        for (auto& level : levels) level->received = false;
    }
};
using QuestUserDatas = std::vector<std::shared_ptr<QuestUserData>>;
