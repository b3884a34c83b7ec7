#pragma once
#include "engine/core/Type.hpp"

// Whether the player has claimed a reward, or bought an offer, that has the index `id` in its list.
struct ClaimUserData {
    KEYED("00", int, id);
    KEYED("01", bool, value);
};
