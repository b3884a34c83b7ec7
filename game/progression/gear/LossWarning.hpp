// The question before something is destroyed that the player has improved, or that is better than what the hero of the gear
// screen wears. Whatever destroys pieces or attributes goes through it:
//     LossWarning::Ask(items, {this, &PopupSellAll::SellAll});
#pragma once
#include "game/items/BaseItem.hpp"
#include "game/progression/blacksmith/Blacksmith.hpp"

class LossWarning {
public:
    // Destroys when the player agrees, or at once when there is nothing to regret; then `usual` may ask in its own way.
    static void Ask(const BaseItems& doomed, const Action<>& destroy, const Action<>& usual);
    static void Ask(const BaseItems& doomed, const Action<>& destroy) { Ask(doomed, destroy, destroy); }
    static void AskReforge(const AccessoryItem& piece, Blacksmith::Locks locks, const Action<>& reforge);
};
