#pragma once
#include "engine/core/Type.hpp"

// Whether one row of a list of rewards or offers was claimed or bought.
struct ClaimUserData {
    KEYED("00", int, id);
    KEYED("01", bool, value);
};
