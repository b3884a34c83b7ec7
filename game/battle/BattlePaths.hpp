// Paths of the templates that the chosen battle needs.
#pragma once
#include <string>
#include <vector>

#include "game/core/constants/UnitType.hpp"

class BattlePaths {
public:
    static std::string Environment();
    static std::string Map();
    static void AddCompanions(std::vector<UnitType>& units);           // others that load in the same tick as these
    static void ReadFiguresAhead(const std::vector<UnitType>& units);  // reads their skeletons in the background
    static std::vector<std::string> All();                             // the loading screen reads one of them in each tick
};
