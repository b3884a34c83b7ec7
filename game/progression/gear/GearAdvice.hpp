// Decides what a hero should wear, for all markers, offers and automatic choices, so that no advice weakens a hero.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/AccessoryItem.hpp"

class CalculateUnitData;

class GearAdvice {
public:
    using Piece = std::shared_ptr<AccessoryItem>;

    static CalculateUnitData Preview(UnitType hero, const Piece& piece);  // his stats with this piece
    static bool CanAdvise(UnitType hero, const Piece& piece);             // he can wear it, and it does not lower his power
    static bool IsBetter(UnitType hero, const Piece& piece);  // the green arrow: nobody wears it, and it would improve him
    static bool CanOffer(UnitType hero, const Piece& piece);  // for the offer after a victory: no lower main stat either
    static UnitType Receiver(
        const Piece& piece);  // whom it would help: the battle's best hero, or the other of the team; or None

    // The piece that should replace what the hero wears in that slot; null when the slot should stay as it is.
    static Piece FindBetter(UnitType hero, EquipmentType slot);
    static bool Dress(UnitType hero);  // fills all seven slots; false when nothing changed
    static UnitType Undressed();       // the first hero of the team for whom Dress would do something, or None
};
