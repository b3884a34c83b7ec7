#pragma once
#include "engine/core/Type.hpp"

// A reward or an offer of a list, by its index there, and whether the player has claimed or bought it.
struct ClaimUserData {
    KEYED("00", int, id);
    KEYED("01", bool, value);
};
