#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/units/KnockoutType.hpp"

// How a hit knocks its victim. Units and skills have a list of these, and choose one by its index.
//     knockData=[{knockoutType=Hit} {knockoutType=Knock_Curve_Normal knockForce=4 knockForceY=12}]
struct KnockData {
    FIELD(std::string, name);  // a label for readers of the template
    FIELD(float, knockForce);
    FIELD(float, knockForceY);
    FIELD(KnockoutType, knockoutType);
    FIELD(float, timeSleep);  // seconds on the ground; taken from the victim's own entry of this type, not from the attacker's
};
