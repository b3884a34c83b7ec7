// The templates that the chosen battle is made of.
#pragma once
#include <string>
#include <vector>

#include "game/core/constants/UnitType.hpp"

class BattlePaths {
public:
    static std::string Environment();
    static std::string Map();
    static void AddCompanions(std::vector<UnitType>& units);  // who would else be loaded in the same tick as one of these
    static void ReadFiguresAhead(const std::vector<UnitType>& units);  // in the background, for whoever will load them
    static std::vector<std::string> All();  // with who stands there from the beginning: the loading screen reads one in each tick
};
