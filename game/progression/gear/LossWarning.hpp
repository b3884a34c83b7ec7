// Asks before the player destroys equipment that was improved, or that is better than what a hero wears. Everything that
// destroys pieces or their stats goes through it:
//     LossWarning::Ask(items, {this, &PopupSellAll::Sell});
#pragma once
#include "engine/core/Answer.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"

class LossWarning {
public:
    // Calls destroy when the player agrees. If nothing valuable would be lost, it calls `usual`, which may ask its own
    // question. If a new day begins meanwhile and reopens the screen behind the question, nothing is destroyed.
    static void Ask(const BaseItems& doomed, const Answer<>& destroy, const Action<>& usual);
    static void Ask(const BaseItems& doomed, const Answer<>& destroy) { Ask(doomed, destroy, destroy); }
    static void AskReforge(const AccessoryItem& piece, Blacksmith::Locks locks, const Answer<>& reforge);
};
