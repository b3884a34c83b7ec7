// The blacksmith's rules, apart from its screens. Each operation takes stored records, changes them, pays, saves and counts the
// quests. The caller has checked the price, unless the operation returns a bool: then false means that nothing happened.
#pragma once
#include <bitset>

#include "game/items/AccessoryItem.hpp"
#include "game/items/BaseItem.hpp"

struct PromoteSuccessRateData;

class Blacksmith {
public:
    // ---- enhancing
    static int GetExp(const BaseItem& material);
    static int GetExp(const BaseItems& materials);
    static int GetGoldEnhane(const BaseItems& materials);
    static int GetProjectedLevel(const AccessoryItem& piece, const BaseItems& materials);
    static void Enhance(AccessoryItem& piece, BaseItems materials);

    // ---- promoting
    static bool IsPromoteMaterial(const AccessoryItem& piece, const AccessoryItem& material);
    static const PromoteSuccessRateData* GetPromote(const AccessoryItem& piece, const AccessoryItem* material);  // may be null
    static void Promote(AccessoryItem& piece, const AccessoryItem& material);  // the material is used up, win or lose

    // ---- refining
    static BaseItems GetRefiningPrice(const AccessoryItem& piece, int steps);  // magic dust, coins
    static int GetNumberCanRefining(const AccessoryItem& piece);               // as far as the wallet and the piece allow
    static bool Refine(AccessoryItem& piece, int steps);

    // ---- reforging. Bit i of `locks` keeps sub-stat i.
    using Locks = std::bitset<4>;
    static bool Reforge(AccessoryItem& piece, Locks locks, const BaseItems& price);

    // ---- runes
    static bool EquipRune(AccessoryItem& piece, const BaseItem& rune);
    static bool DeleteRune(AccessoryItem& piece, const BaseItem& rune);
    static bool ExtractRune(AccessoryItem& piece, const BaseItem& rune);  // for gems
    static std::shared_ptr<BaseItem> Fuse(const BaseItems& runes);        // null unless all of them are still owned and free
};
