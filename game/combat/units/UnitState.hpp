#pragma once
#include <array>

#include "game/combat/units/StatusType.hpp"

// What effects forbid a fighter. Plain switches: the last writer wins.
class UnitState {
public:
    void Init() { status = {}; }
    bool IsStatus(StatusType type) const { return status[size_t(type)]; }
    void SetStatus(StatusType type, bool value) { status[size_t(type)] = value; }

private:
    std::array<bool, 4> status{};
};
