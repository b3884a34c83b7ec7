#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/units/KnockoutType.hpp"

// One way to knock somebody; units and skills have lists of them and choose by index.
//     knockData=[{knockoutType=Hit} {knockoutType=Knock_Curve_Normal knockForce=4 knockForceY=12}]
struct KnockData {
    FIELD(std::string, name);  // for whoever reads the template
    FIELD(float, knockForce);
    FIELD(float, knockForceY);
    FIELD(KnockoutType, knockoutType);
    FIELD(float, timeSleep);  // how long this unit itself lies after a knock of this kind
};
