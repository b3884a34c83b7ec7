// The question before something is destroyed that the player has improved, or that is better than what the hero of the gear
// screen or one of the team wears. Whatever destroys pieces or attributes goes through it:
//     LossWarning::Ask(items, {this, &PopupSellAll::Sell});
#pragma once
#include "engine/core/Answer.hpp"
#include "game/items/BaseItem.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"

class LossWarning {
public:
    // Destroys when the player agrees, or at once when there is nothing to regret; then `usual` may ask in its own way. Nothing
    // is destroyed once a new day has opened the asking screen anew behind the question.
    static void Ask(const BaseItems& doomed, const Answer<>& destroy, const Action<>& usual);
    static void Ask(const BaseItems& doomed, const Answer<>& destroy) { Ask(doomed, destroy, destroy); }
    static void AskReforge(const AccessoryItem& piece, Blacksmith::Locks locks, const Answer<>& reforge);
};
