// Level ground, with the managers that units and bullets need, and units with round stats: damage 100, health one million. In
// the rows of all skills, "damage_percent" is 1 and "damage_percent2" is 2.
#pragma once
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/units/UnitData.hpp"
#include "tests/support/Support.hpp"

class Battlefield {
public:
    // `files` take precedence over those of the game. "Test/Any" is a skeleton with every animation, each a second long.
    explicit Battlefield(std::initializer_list<std::pair<std::string, std::string>> files = {});
    DynamicUnit& Spawn(UnitType type, TeamType team, Vector2 position);
    UnitData& NumbersOf(UnitType type);  // the stats and skill rows that Spawn gives to units of this type
    void SetValue(UnitType type, const std::string& key, float value);  // sets a value in the rows of all the unit's skills

    static std::string AnySkeleton();
    TestFiles files;

private:
    Scene scene;
    std::map<UnitType, UnitData> numbers;
};
