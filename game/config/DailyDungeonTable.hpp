/*
 * Keeps the difficulties in two layers, dungeon types and their levels, where each level carries
 * its unlock requirements. ParseData fills them, and GetDungeonData returns a reference into them,
 * which becomes invalid when the vectors change.
 */
#pragma once
#include "game/config/DailyDungeonLevel.hpp"
#include "game/config/DailyDungeonType.hpp"
#include "game/config/MapUnlockRequirement.hpp"

struct DailyDungeonData {
    FIELD(DailyDungeonLevel, level);
    FIELD(MapUnlockRequirement, mapUnlockRequirement);
    FIELD(int, AccountLevelRequirement);
};

struct DailyDungeonTypeData {
    FIELD(DailyDungeonType, dungeonType);
    FIELD(std::vector<DailyDungeonData>, levels);
};

// The difficulties of the daily dungeons, and what opens them.
class DailyDungeonTable {
public:
    FIELD(std::vector<DailyDungeonTypeData>, dailyDungeons);

    const DailyDungeonData& GetDungeonData(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const;
    void ParseData(const CSVRows& rows);
};
