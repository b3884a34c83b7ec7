// What the menus tell the coming battle.
#pragma once
#include "game/config/DailyDungeonLevel.hpp"
#include "game/config/DailyDungeonType.hpp"
#include "game/core/Singleton.hpp"

class BattleStartData : public Singleton<BattleStartData> {
public:
    DailyDungeonType dungeonType{};
    DailyDungeonLevel dungeonLevel{};
};
