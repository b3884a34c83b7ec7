// The way into an arena battle and the settling of its result, apart from the screens that show them.
#pragma once
#include "game/server/services/ArenaService.hpp"

class BaseItem;

struct ArenaBattle {
    static void Begin(const RankedPlayer& opponent);  // a record with heroes

    // The player's record: first as it was, with no points; again, with the points won or lost, when the server has confirmed.
    using Progress = Action<const ServerSurvivalUserData&, std::optional<int>>;
    // Grants the coins, counts the quest and reports the result. Returns the coins.
    static std::shared_ptr<BaseItem> Settle(bool isVictory, Progress onProgress);
};
