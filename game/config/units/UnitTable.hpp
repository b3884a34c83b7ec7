#pragma once
#include "game/config/units/UnitData.hpp"

class UnitTable {
public:
    FIELD(UnitData, unitData);

    void RefreshData();  // what remote configuration says about the active skills
};
