#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/units/KnockoutType.hpp"

// How a hit knocks its victim. Units and skills have a list of these, and choose one by its index.
//     knockData=[{knockoutType=Hit} {knockoutType=Knock_Curve_Normal knockForce=24 knockForceY=40}]
// A force divided by the square of the victim's mass is its speed in metres per second. The mass of most units is 2.5: then 24 is
// a push by half a metre, 40 by one and a half; and upwards, 40 is a throw half a metre high.
struct KnockData {
    FIELD(std::string, name);  // a label for readers of the template
    FIELD(float, knockForce);
    FIELD(float, knockForceY);
    FIELD(KnockoutType, knockoutType);
    FIELD(float, timeSleep);  // seconds on the ground; taken from the victim's own entry of this type, not from the attacker's
};
