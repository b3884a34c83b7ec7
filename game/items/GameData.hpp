// What the running game remembers; nothing of it is stored.
#pragma once
#include "game/combat/UnitType.hpp"
#include "game/core/Singleton.hpp"

class CalculateUnitData;

class GameData : public Singleton<GameData> {
public:
    std::string mapTest;  // the map that a test build opens at once: "Map_3_Stage_12"

    void Init() {}
    void ClearCache() {}  // nothing is calculated yet

    // The numbers of a unit at a level; -1: those of the player's own hero. None for a unit without a table.
    std::shared_ptr<CalculateUnitData> GetCalculateUnit(UnitType unitType, int level);
};
