// "Choose one" rewards: the player picks one of several items. Ask for missing choices before a claim, since a reward without
// a choice would be marked as taken and grant nothing. `source` is the key under which the choices are stored.
#pragma once
#include "game/items/BaseItem.hpp"

class BattlePassLevelUserData;

class RewardChoice {
public:
    static bool IsMissing(const BaseItems& rewards, const std::string& source);  // whether a reward still needs a choice
    // Opens the popup for the first reward that still needs a choice. Returns false when none does.
    static bool AskForMissing(const BaseItems& rewards, const std::string& source);

    // Claims all due steps of a pass, the free track first, and grants them with one popup. Returns false when nothing was due,
    // or when the player must choose first.
    static bool ClaimPass(BattlePassLevelUserData& progress);

    // Replaces "choose one" rewards by the chosen items when a pass or an event ends. Without a choice, the player gets the
    // first useful option.
    static BaseItems Settle(const BaseItems& rewards, const std::string& source);
    static BaseItems TakePass(BattlePassLevelUserData& progress);  // returns the due rewards, settled and marked as claimed
};
