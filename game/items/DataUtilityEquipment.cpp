// Queries about pieces of equipment, for screens and battles.
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/SortType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"

AccessoryItems DataUtility::SortEquipment(AccessoryItems items, SortType sortType) {
    if (sortType == SortType::EnhanceLeveUp) std::ranges::stable_sort(items, std::greater(), &AccessoryItem::level);
    if (sortType == SortType::EnhanceLeveDown) std::ranges::stable_sort(items, std::less(), &AccessoryItem::level);
    if (sortType != SortType::RarityUp && sortType != SortType::RarityDown) return items;

    // Worn pieces come first, in their old order; the rest is sorted by grade, slot and strength.
    auto free = std::ranges::stable_partition(items, &AccessoryItem::HasEquiped);
    int direction = sortType == SortType::RarityUp ? 1 : -1;
    std::vector<std::pair<std::array<int, 5>, std::shared_ptr<AccessoryItem>>> keyed;
    for (auto& piece : free)
        keyed.push_back(
            {{direction * int(piece->GradeType()), piece->branchType, -piece->mainStats.promote, -piece->level, -piece->id},
             piece});
    std::ranges::stable_sort(keyed, {}, [](auto& each) { return each.first; });
    std::ranges::transform(keyed, free.begin(), [](auto& each) { return each.second; });
    return items;
}

// ---- sets

std::vector<int> DataUtility::GetSetEquiped(const AccessoryItems& items) {
    std::vector<int> sets;
    for (const auto& piece : items)
        if (int set = piece->GetLocalData().set; set != 0 && std::ranges::find(sets, set) == sets.end()) sets.push_back(set);
    return sets;
}
int DataUtility::GetNumberEquipedSet(const AccessoryItems& items, int setId) {
    return int(std::ranges::count_if(items, [&](auto& piece) { return piece->GetLocalData().set == setId; }));
}
bool DataUtility::IsUnitEquipedActiveSet(UnitType unitType, int setId) {
    const AccessorySetData* set = BaseData::Instance().AccessoryData().GetSet(setId);
    int worn = PlayerSave().AccessoryRoamingData().GetNumberEquipedSet(unitType, setId);
    return set && worn >= set->GetNumberActiveSkill();
}

// ---- who wears what

bool DataUtility::CanShowUpStrength(const AccessoryItem* itemEquiped, const AccessoryItem* item) {
    if (!itemEquiped || !item) return item;
    if (itemEquiped->GradeType() != item->GradeType()) return itemEquiped->GradeType() < item->GradeType();
    return itemEquiped->GetLocalData().set == 0 && itemEquiped->mainStats.Value() < item->mainStats.Value();
}

bool DataUtility::CanEquip(WeaponType equipment, WeaponType unit) { return equipment == WeaponType::All || equipment == unit; }
bool DataUtility::CanEquip(WeaponType equipment, UnitType unitType) {
    UnitTable* table = BaseData::Instance().UnitData(unitType);
    return CanEquip(equipment, table ? table->unitData.weaponType : WeaponType::None);
}
UnitType DataUtility::GetUnit(WeaponType weaponType) {
    if (weaponType == WeaponType::All) return UnitType::All;
    return weaponType == WeaponType::None ? UnitType::None : UnitType(int(weaponType) - 1);
}

GradeType DataUtility::GetGradeType(const BaseItem& item) {
    if (item.type == ItemType::EnhancementStones) return GradeType(item.id);
    return item.type == ItemType::Equipment ? item.GetGradeType() : GradeType::Ultimate;
}
