#pragma once
#include "game/server/BaseUserServerData.hpp"

// A reward due from a past season.
struct SurvivalRewardClaim {
    KEYED("index", int, index);  // the position reached, from 0
    KEYED("season", int, season);
    KEYED("score", int, score);

    bool operator==(const SurvivalRewardClaim&) const = default;
    bool CheckReply() const { return IsPlausibleNumber(index) && IsPlausibleNumber(season) && IsPlausibleNumber(score); }
};
