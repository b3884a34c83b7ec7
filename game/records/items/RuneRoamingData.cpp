/*
 * Stores each rune as its own object and hands out its itemId. The link between a rune and its
 * equipment is kept on both sides: here as idItemEquiped, and in the piece's own list of runes.
 * When the record is refreshed, the piece's list decides, and maxItemId is brought up to date for
 * AddRune.
 */
#include "game/records/items/RuneRoamingData.hpp"

#include <set>

#include "game/items/AccessoryItem.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/StoredRange.hpp"

COUNTS_ITEMS(Rune, [](int grade, int runeType) { return PlayerSave().RuneRoamingData().GetQuantityRune(grade, runeType); });

static void SaveRunes() { PlayerSave().RuneRoamingData().SaveData(false, false); }
void RuneUserData::AddEquipment(const AccessoryItem& piece) {
    idItemEquiped = piece.itemId;
    SaveRunes();
}
void RuneUserData::RemoveEquipment() {
    idItemEquiped = -1;
    SaveRunes();
}

int RuneRoamingData::GetQuantityRune(int grade, int runeType) const {
    // Counts entries rather than adding up quantities, because AddRune gives each rune a quantity
    // of 1.
    return int(std::ranges::count_if(runes, [&](auto& rune) { return rune->id == grade && rune->branchType == runeType; }));
}
std::shared_ptr<RuneUserData> RuneRoamingData::GetRune(const BaseItem& item) const {
    auto found = std::ranges::find_if(runes, [&](auto& rune) { return rune->IsSame(item); });
    return found == runes.end() ? nullptr : *found;
}

std::shared_ptr<RuneUserData> RuneRoamingData::AddRune(const BaseItem& item) {
    if (item.type != ItemType::Rune) return nullptr;
    auto rune = std::make_shared<RuneUserData>();
    // The argument is only a template: quantity and itemId are overwritten below, so an item with
    // quantity 5 still adds a single rune.
    rune->SetData(item);
    rune->quantity = 1;
    rune->itemId = ++maxItemId;
    runes.push_back(rune);
    return rune;
}
void RuneRoamingData::RemoveRune(const BaseItem& item) {
    if (auto rune = GetRune(item)) std::erase(runes, rune);
}
void RuneRoamingData::RemoveRune(const BaseItems& items) {
    for (const auto& item : items) RemoveRune(*item);
}

void RuneRoamingData::RefreshData() {
    // Must come first, because the loop below and the lookups use the pointers without testing
    // them.
    std::erase(runes, nullptr);
    std::set<int64_t> held;  // ids of the runes in equipment; a rune whose equipment has been lost becomes free again
    for (const auto& [key, list] : PlayerSave().AccessoryRoamingData().accessories)
        for (const auto& piece : list.accessories)
            for (const auto& rune : piece->runes)
                if (rune) held.insert(rune->itemId);
    for (const auto& rune : runes) {
        // If maxItemId is 7 but a rune has id 9, it becomes 9 and the next rune gets 10.
        maxItemId = std::max(maxItemId, rune->itemId);
        // Looks for the rune's own id, since idItemEquiped could also match a piece in another
        // slot.
        if (rune->IsEquiped() && !held.contains(rune->itemId)) rune->idItemEquiped = -1;
    }
}

void RuneRoamingData::Repair() {
    ClampCount(maxItemId);
    for (const auto& rune : runes)
        if (rune) ClampCount(rune->itemId);
}
