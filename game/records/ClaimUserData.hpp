#pragma once
#include "engine/core/Type.hpp"

// Whether the player has claimed or bought one row of a list.
struct ClaimUserData {
    KEYED("00", int, id);
    KEYED("01", bool, value);
};
