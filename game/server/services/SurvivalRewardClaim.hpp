#pragma once
#include "engine/core/Type.hpp"

// What a season that has ended owes the player.
struct SurvivalRewardClaim {
    KEYED("index", int, index);  // the place that he reached; the first is 0
    KEYED("season", int, season);
    KEYED("score", int, score);
};
