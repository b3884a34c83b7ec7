// Starts an arena battle and settles its result, independent of the screens.
#pragma once
#include "game/server/services/ArenaService.hpp"

class BaseItem;

struct ArenaBattle {
    // Calls `enter` if the season still runs and the player has an entry left or buys one; otherwise tells the player why not.
    static void RequestEntry(Action<bool> enter);
    static void Begin(const RankedPlayer& opponent);  // `opponent` must contain that player's heroes

    // Shows how the battle has changed the player's points. Called first with the old record and no change, and again with the
    // points won or lost, once the server has confirmed them.
    using Progress = Action<const ServerSurvivalUserData&, std::optional<int>>;
    // Grants the coins, counts the quest and reports the result. Returns the coins.
    static std::shared_ptr<BaseItem> Settle(bool isVictory, Progress onProgress);
};
