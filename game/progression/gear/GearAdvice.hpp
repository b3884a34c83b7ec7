// Advice on what a hero should wear. Whoever marks, offers or puts on a piece asks here, so that no advice weakens a hero.
#pragma once
#include "game/core/constants/UnitType.hpp"
#include "game/items/AccessoryItem.hpp"

class CalculateUnitData;

class GearAdvice {
public:
    using Piece = std::shared_ptr<AccessoryItem>;

    static CalculateUnitData Preview(UnitType hero, const Piece& piece);  // as he would be with it
    static bool CanAdvise(UnitType hero, const Piece& piece);             // he can wield it, and it does not lower his power
    static bool IsBetter(UnitType hero, const Piece& piece);              // the green arrow: nobody wears it, and he should
    static bool CanOffer(UnitType hero, const Piece& piece);              // after a victory: its main stat is not lower, either
    static UnitType Receiver();                                           // of that offer: the battle's best hero

    // The piece that should replace what the hero wears in that slot; null when the slot should stay as it is.
    static Piece FindBetter(UnitType hero, EquipmentType slot);
    static bool Dress(UnitType hero);  // all seven slots; false when nothing changed
};
