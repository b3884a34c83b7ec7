// The blacksmith's rules, without its screens. Each operation changes stored records, pays, saves and counts for quests. Those
// that return a bool check the price, and return false if nothing has changed. For the others, the caller must check it first.
#pragma once
#include <bitset>

#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"

struct PromoteSuccessRateData;

class Blacksmith {
public:
    // ---- enhancing: uses up the materials and some coins, and raises the level of `piece`
    static int GetExp(const BaseItem& material);
    static int GetExp(const BaseItems& materials);
    static int GetGoldEnhane(const BaseItems& materials);
    static int GetProjectedLevel(const AccessoryItem& piece, const BaseItems& materials);
    static void Enhance(AccessoryItem& piece, BaseItems materials);

    // ---- promoting: uses up `material`, a second piece of the same kind, for the chance of another star on `piece`
    static bool IsPromoteMaterial(const AccessoryItem& piece, const AccessoryItem& material);
    // The price and the chance of the next star; null if there is none. A null material counts as one without stars.
    static const PromoteSuccessRateData* GetPromote(const AccessoryItem& piece, const AccessoryItem* material);
    static void Promote(AccessoryItem& piece, const AccessoryItem& material);  // uses up the material, even without success

    // ---- refining
    static BaseItems GetRefiningPrice(const AccessoryItem& piece, int steps);  // price in magic dust and coins
    static int GetNumberCanRefining(const AccessoryItem& piece);  // number of steps that the wallet and the piece allow
    static bool Refine(AccessoryItem& piece, int steps);

    // ---- reforging. Bit i of `locks` keeps sub-stat i.
    using Locks = std::bitset<4>;
    static bool Reforge(AccessoryItem& piece, Locks locks, const BaseItems& price);

    // ---- runes
    static bool EquipRune(AccessoryItem& piece, const BaseItem& rune);
    static bool DeleteRune(AccessoryItem& piece, const BaseItem& rune);
    static bool ExtractRune(AccessoryItem& piece, const BaseItem& rune);  // takes the rune out of its socket; costs gems
    static std::shared_ptr<BaseItem> Fuse(const BaseItems& runes);  // null unless all runes are still owned and in no socket
};
