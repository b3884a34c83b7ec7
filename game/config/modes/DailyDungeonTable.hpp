// Requirements, time limits and rewards of the daily dungeons.
#pragma once
#include "game/config/modes/DailyDungeonLevel.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/config/modes/MapUnlockRequirement.hpp"
#include "game/items/BaseItem.hpp"

struct DailyDungeonData {
    FIELD(DailyDungeonLevel, level);
    FIELD(MapUnlockRequirement, mapUnlockRequirement);
    FIELD(int, AccountLevelRequirement);
    FIELD(float, timeLimitation);     // time limit of the battle, in seconds
    FIELD(std::vector<int>, enemys);  // kills needed for each of the five rewards
    FIELD(BaseItems, itemRewards);
    FIELD(std::vector<int>, enemyLevels);  // level of the last enemies before each reward, from 1

    BaseItems GetItemReward(int enemyKills) const;

    void ParseData(const CSVRow& row);
};

class DailyDungeonTypeData {
public:
    FIELD(DailyDungeonType, dungeonType);
    FIELD(std::vector<std::shared_ptr<DailyDungeonData>>, levels);

    DailyDungeonData& GetLevel(DailyDungeonLevel dailyDungeonLevel);
};

class DailyDungeonTable {
public:
    FIELD(std::vector<std::shared_ptr<DailyDungeonTypeData>>, dailyDungeons);
    FIELD(int, NumberGemPerRemainPaid);  // price of an additional entry, in gems

    // These two add the dungeon or difficulty if it is missing, without enemies or rewards.
    DailyDungeonTypeData& GetDungeonDatas(DailyDungeonType dungeonType);
    DailyDungeonData& GetDungeonData(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) {
        return GetDungeonDatas(dungeonType).GetLevel(dungeonLevel);
    }
    DailyDungeonData& GetCurrentDungeonData();  // the dungeon and difficulty that the player has chosen

    void ParseData(const CSVRows& rows);
    void ParseEnemies(const CSVRows& rows);
};
