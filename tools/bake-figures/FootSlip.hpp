// Measures how far a foot slides over the ground while it carries the unit.
#pragma once
#include "tools/art/Motion.hpp"

struct FootSlip {
    float units = 0;  // how far the foot slips in one frame
    int frame = 0;
};

FootSlip WorstSlip(const Figure& figure, const Animation& animation);
