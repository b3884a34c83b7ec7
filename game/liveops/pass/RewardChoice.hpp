// Rewards that the player chooses himself. A claim must ask first: one without a choice would be marked taken and grant nothing.
#pragma once
#include "game/items/BaseItem.hpp"

class BattlePassLevelUserData;

class RewardChoice {
public:
    static bool IsMissing(const BaseItems& rewards, const std::string& source);
    // Opens the popup of the first of these rewards that has no choice under the source; false when none is missing.
    static bool AskForMissing(const BaseItems& rewards, const std::string& source);

    // Claims every step of a pass that can be claimed, the free track first, and grants it all with one popup. False when there
    // was nothing, or a choice had to be asked for. The function names the source that keeps the choices of a step.
    using SourceOfStep = std::string (*)(int step, bool isPaid);
    static bool ClaimPass(BattlePassLevelUserData& progress, SourceOfStep sourceOf);
};
