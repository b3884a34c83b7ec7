// All data of one unit: its stats, and its active and passive skills.
#pragma once
#include "game/config/units/UnitData.hpp"

class UnitTable {
public:
    FIELD(UnitData, unitData);

    void RefreshData();  // applies remote configuration to the active skills
};
