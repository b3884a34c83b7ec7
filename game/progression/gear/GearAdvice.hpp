// Decides what a hero should wear, for all markers, offers and automatic choices, so that no advice weakens a hero.
#pragma once
#include <map>

#include "game/core/constants/UnitType.hpp"
#include "game/items/AccessoryItem.hpp"

class CalculateUnitData;

class GearAdvice {
public:
    using Piece = std::shared_ptr<AccessoryItem>;

    static CalculateUnitData Preview(UnitType hero, const Piece& piece);  // the hero's stats with this piece
    static bool CanAdvise(UnitType hero, const Piece& piece);             // whether the hero can wear it without losing power
    static bool IsBetter(UnitType hero, const Piece& piece);  // whether nobody wears the piece, and it would improve the hero
    static bool CanOffer(UnitType hero, const Piece& piece);  // whether nobody wears it, and neither main stat nor power falls
    // The hero to whom a won piece is offered: the one who dealt more damage, or the first hero if no battle is running. None
    // if the piece would not improve him.
    static UnitType Receiver(const Piece& piece);

    using Wishes = std::map<Piece, UnitType>;
    // The piece that should replace what the hero wears in that slot, without those promised to other heroes; null when the slot
    // should stay as it is.
    static Piece FindBetter(UnitType hero, EquipmentType slot, const Wishes& promised = {});
    static bool Dress(UnitType hero);  // for each slot, equips a better piece if there is one; false when nothing changed
    // The spare pieces that the player should keep, each with the hero it is for, who may not have joined yet.
    static Wishes Wanted();
};
