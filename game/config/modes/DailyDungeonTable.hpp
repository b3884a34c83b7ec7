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

struct DailyDungeonTypeData {
    FIELD(DailyDungeonType, dungeonType);
    FIELD(std::vector<DailyDungeonData>, levels);
};

// The daily dungeons by difficulty: what opens them, how long they last and what they pay.
class DailyDungeonTable {
public:
    FIELD(std::vector<DailyDungeonTypeData>, dailyDungeons);
    FIELD(int, NumberGemPerRemainPaid);  // for an extra entry

    const DailyDungeonData& GetDungeonData(DailyDungeonType dungeonType, DailyDungeonLevel dungeonLevel) const;
    const DailyDungeonData& GetCurrentDungeonData() const;  // the one that the player has chosen

    void ParseData(const CSVRows& rows);
};
