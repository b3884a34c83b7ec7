// Level ground, the pools of a battle, and fighters with round numbers: damage 100, a million health, "damage_percent" 1 and
// "damage_percent2" 2 in the rows of all skills.
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/units/UnitData.hpp"
#include "tests/support/Support.hpp"

class Battlefield {
public:
    // The files stand before those of the game. "Test/Any" is a skeleton with every animation there is, each a second long.
    explicit Battlefield(std::initializer_list<std::pair<std::string, std::string>> files = {});
    DynamicUnit& Spawn(UnitType type, TeamType team, Vector2 position);
    UnitData& NumbersOf(UnitType type);
    void SetValue(UnitType type, const std::string& key, float value);  // in the rows of all its skills

    static std::string AnySkeleton();
    TestFiles files;

private:
    Scene scene;
    std::map<UnitType, UnitData> numbers;
};
