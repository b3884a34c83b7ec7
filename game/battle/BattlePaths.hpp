// Paths of the templates that the chosen battle needs.
#pragma once
#include <string>
#include <vector>

#include "game/core/constants/UnitType.hpp"

class BattlePaths {
public:
    static std::string Environment();
    static std::string Map();
    static void AddCompanions(std::vector<UnitType>& units);  // adds the units that the given ones need, such as summoned ones
    static void ReadFiguresAhead(const std::vector<UnitType>& units);  // reads the units' skeletons in the background
    static std::vector<std::string> All();  // paths of all templates to load; the loading screen reads one in each tick
};
