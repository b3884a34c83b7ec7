#pragma once
#include <array>

#include "game/combat/units/StatusType.hpp"

// The status flags of a unit, set by effects. When one effect clears a flag, the flag is also cleared for
// other effects that have set it.
class UnitState {
public:
    void Init() { status = {}; }
    bool IsStatus(StatusType type) const { return status[size_t(type)]; }
    void SetStatus(StatusType type, bool value) { status[size_t(type)] = value; }

private:
    std::array<bool, 4> status{};
};
