#pragma once
#include "game/config/modes/DailyDungeonLevel.hpp"
#include "game/config/modes/DailyDungeonType.hpp"
#include "game/config/modes/MapUnlockRequirement.hpp"
#include "game/items/BaseItem.hpp"

struct DailyDungeonData {
    FIELD(DailyDungeonLevel, level);
    FIELD(MapUnlockRequirement, mapUnlockRequirement);
    FIELD(int, AccountLevelRequirement);
    FIELD(float, timeLimitation);     // of the battle, in seconds
    FIELD(std::vector<int>, enemys);  // how many must fall for each of the five rewards
    FIELD(BaseItems, itemRewards);

    BaseItems GetItemReward(int enemyKills) const;

    void ParseData(const CSVRow& row);
};

class DailyDungeonTypeData {
public:
    FIELD(DailyDungeonType, dungeonType);
    FIELD(std::vector<std::shared_ptr<DailyDungeonData>>, levels);

    DailyDungeonData& GetLevel(DailyDungeonLevel dailyDungeonLevel);
};

// The daily dungeons by difficulty: what opens them, how long they last and what they pay.
class DailyDungeonTable {
public:
    FIELD(std::vector<std::shared_ptr<DailyDungeonTypeData>>, dailyDungeons);
    FIELD(int, NumberGemPerRemainPaid);  // for an extra entry

    // A dungeon or level that is missing is added, without enemies or rewards.
    DailyDungeonTypeData& GetDungeonDatas(DailyDungeonType dungeonType);
    DailyDungeonData& GetDungeonData(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) {
        return GetDungeonDatas(dungeonType).GetLevel(dungeonLevel);
    }
    DailyDungeonData& GetCurrentDungeonData();  // the one that the player has chosen

    void ParseData(const CSVRows& rows);
};
