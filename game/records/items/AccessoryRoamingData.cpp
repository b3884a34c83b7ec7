/*
 * Stores equipment in one list per slot and answers queries by scanning those lists, with Collect
 * as the common filter. Who wears a piece is written on the piece itself, so Equip may have to
 * change two pieces before it tells the heroes concerned. Adding and removing work on the same
 * lists, and RefreshData prepares loaded pieces for the queries.
 */
#include "game/records/items/AccessoryRoamingData.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/saving/StoredRange.hpp"

// Equipment has no stored amount: its quantity is the number of owned pieces with this id.
COUNTS_ITEMS(Equipment, [](int id, int) {
    return int(PlayerSave().AccessoryRoamingData().GetEquipments(BaseItem(id, 1, ItemType::Equipment)).size());
});

// Slot 3 of equipment gets 70000 + 3 = 70003. A branch of 10000 or more would run into the keys of
// the next type. Saves contain these keys, so another formula would no longer find the stored
// lists.
static int KeyOf(ItemType type, int branchType) { return int(type) * 10000 + branchType; }
static int KeyOf(EquipmentType slot) { return KeyOf(ItemType::Equipment, int(slot)); }
// Reads the slot from the equipment table, since an item that comes from a reward may not contain it.
static EquipmentType SlotOf(const BaseItem& item) { return AccessoryItem::LocalDataOf(item.id).EquipmentType(); }

// ---- queries

template <class Test> void AccessoryRoamingData::Collect(AccessoryItems& found, EquipmentType slot, Test test) const {
    // Unlike operator[], find adds no empty list for a slot without equipment, which also lets the
    // queries be const.
    auto list = accessories.find(KeyOf(slot));
    if (list == accessories.end()) return;
    // The pieces are dereferenced unchecked, which relies on RefreshData having erased null
    // entries.
    for (const auto& piece : list->second.accessories)
        if (test(*piece) && piece->IsKnown()) found.push_back(piece);
}

AccessoryItems AccessoryRoamingData::GetEquipments(EquipmentType slot, UnitType hero) const {
    AccessoryItems found;
    Collect(found, slot, [&](auto& piece) { return hero == UnitType::All || piece.heroEquipment == hero; });
    return found;
}
AccessoryItems AccessoryRoamingData::GetEquipments(UnitType hero) const {
    AccessoryItems found;
    // Going slot by slot groups the result by slot; within a slot the order of acquisition
    // remains.
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>())
        Collect(found, slot, [&](auto& piece) { return hero == UnitType::All || piece.heroEquipment == hero; });
    return found;
}
AccessoryItems AccessoryRoamingData::GetEquipmentsFilter(EquipmentType slot, UnitType hero) const {
    AccessoryItems found = GetEquipments(slot, hero);
    std::erase_if(found, [](auto& piece) { return !GameData::Instance().IsSortAll(*piece); });
    return found;
}
AccessoryItems AccessoryRoamingData::GetEquipments(const BaseItem& item) const {
    AccessoryItems found;
    Collect(found, SlotOf(item), [&](auto& piece) { return piece.id == item.id; });
    return found;
}
std::shared_ptr<AccessoryItem> AccessoryRoamingData::GetEquipment(const BaseItem& item) const {
    AccessoryItems found;
    // Each slot's list counts its itemId separately, so the number identifies a piece only
    // together with the slot.
    Collect(found, SlotOf(item), [&](auto& piece) { return piece.id == item.id && piece.itemId == item.itemId; });
    return found.empty() ? nullptr : found[0];
}

// Expects a real hero: None would give the first piece that nobody wears, and All the first piece
// of the slot.
std::shared_ptr<AccessoryItem> AccessoryRoamingData::GetEquipmentEquiped(EquipmentType slot, UnitType hero) const {
    AccessoryItems worn = GetEquipments(slot, hero);
    return worn.empty() ? nullptr : worn[0];
}
AccessoryItems AccessoryRoamingData::GetEquipmentEquiped(UnitType hero) const {
    AccessoryItems worn;
    for (EquipmentType slot : DataUtility::EnumToList<EquipmentType>())
        if (auto piece = GetEquipmentEquiped(slot, hero)) worn.push_back(std::move(piece));
    return worn;
}

int AccessoryRoamingData::GetNumberEquipedSet(UnitType hero, int setId) const {
    return DataUtility::GetNumberEquipedSet(GetEquipmentEquiped(hero), setId);
}
AccessoryItems AccessoryRoamingData::GetComsumable(ItemType itemType, int branchType) const {
    if (!GamePlayUtility::IsValidComsumable(ItemType(branchType))) {
        Log::Error("Type not implement: {}", NameOf(ItemType(branchType)));
        return {};
    }
    // Here branchType is itself an ItemType value, and forms the lower part of the key.
    auto list = accessories.find(KeyOf(itemType, branchType));
    return list == accessories.end() ? AccessoryItems() : list->second.accessories;
}
int AccessoryRoamingData::GetGradeCache(GradeType gradeType) const {
    // Counts anew at each call, over worn and unworn pieces alike.
    AccessoryItems all = GetEquipments();
    return int(std::ranges::count_if(all, [&](auto& piece) { return piece->GradeType() == gradeType; }));
}

// ---- changes

void AccessoryRoamingData::Equip(AccessoryItem& piece, UnitType hero) {
    // Must be read before the change, because the former hero needs an event too.
    UnitType before = piece.heroEquipment;
    // A search for None would find some unworn piece, so there is none when the piece is only
    // taken off.
    auto worn = hero == UnitType::None ? nullptr : GetEquipmentEquiped(piece.EquipmentType(), hero);
    // This comes before the piece gets its hero: if the hero already wears this very piece, it is
    // cleared here and set again below.
    if (worn) worn->SetHeroEquipment(UnitType::None);
    piece.SetHeroEquipment(hero);
    SaveData(false, false);
    // Moving a piece from one hero to another reports both, after the record has its final state.
    for (UnitType changed : {before, hero})
        if (changed != UnitType::None) PostEvent(nullptr, EventID::ChangeEquipmentHero, changed);
}

void AccessoryRoamingData::AddAccessory(const std::shared_ptr<AccessoryItem>& piece) {
    ListAccessoryItem& list = accessories[KeyOf(piece->EquipmentType())];
    // Replaces any number that the piece brought along. Numbers of removed pieces are not used
    // again: after 7 comes 8, even if piece 7 is gone.
    piece->itemId = ++list.maxItemId;
    list.accessories.push_back(piece);
}

std::shared_ptr<AccessoryItem> AccessoryRoamingData::RemoveAccessory(const BaseItem& item) {
    // This pointer keeps the piece alive once it has left the list, so the caller can still use
    // it.
    std::shared_ptr<AccessoryItem> piece = GetEquipment(item);
    if (!piece) return nullptr;
    piece->DeleteAllRune();
    std::erase(accessories[KeyOf(piece->EquipmentType())].accessories, piece);
    // Cached hero stats may still include a worn piece; removing an unworn one does not affect
    // them.
    if (piece->HasEquiped()) GameData::Instance().ClearCacheHero();
    return piece;
}

void AccessoryRoamingData::RemoveallAccessory() {
    // This drops the maxItemId of each list as well, so numbering starts again at 1.
    accessories.clear();
    GameData::Instance().ClearCacheHero();
}

void AccessoryRoamingData::RefreshData() {
    for (auto& [key, list] : accessories) {
        // Null entries have to go first, since the loop below and Collect dereference each piece.
        std::erase(list.accessories, nullptr);
        for (const auto& piece : list.accessories) {
            // A counter behind its pieces would assign a number twice. With a stored counter of 3
            // and a piece numbered 5, it becomes 5, and the next piece gets 6.
            list.maxItemId = std::max(list.maxItemId, piece->itemId);
            piece->MakeValid();
            if (piece->IsKnown()) piece->InitRuneSoket(true);
        }
    }
    // What follows runs once per save; the flag is stored with the record.
    if (std::exchange(isParseNewSubStat, true)) return;
    for (const auto& piece : GetEquipments()) {
        piece->CheckAndInitSubstat();
        if (piece->numberMaxRuneSoket == 0) piece->numberMaxRuneSoket = -1;  // lets InitRuneSoket choose a random number
        piece->InitRuneSoket(false);
    }
    SaveData(false, false);
}

void AccessoryRoamingData::Repair() {
    for (auto& [key, list] : accessories) {
        ClampCount(list.maxItemId);
        // Null pieces are only skipped here; RefreshData erases them.
        for (const auto& piece : list.accessories)
            if (piece) ClampCount(piece->itemId);
    }
}
