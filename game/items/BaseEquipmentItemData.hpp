#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/IAccessoryItem.hpp"
#include "game/items/WeaponType.hpp"

// The definition of one kind of equipment. Its branchType is the slot.
class BaseEquipmentItemData : public IAccessoryItem {
public:
    FIELD(std::string, name);  // key of its name in the texts
    FIELD(WeaponType, weaponType);
    FIELD(CustomStatItemData, mainStat);  // a new piece gets a random value from `value` to `maxValue`
    FIELD(int, set);                      // id of the set; 0: none
    FIELD(float, upgrade);                // how much each enhancement level adds to the main stat; for percentages, 2 means 2 %
    FIELD(std::vector<float>, promotes);  // how much each star adds to the main stat

    ::EquipmentType EquipmentType() const { return ::EquipmentType(branchType); }
    bool IsProSet() const;  // whether it belongs to a set that only events give
    bool IsNormalSet() const;
    std::string Name() const override;

    bool CanAwaken() const override { return true; }
    bool CanEquip() const override { return true; }
    bool CanEnhance() const override { return true; }
    bool CanEquipRune() const override { return true; }
    bool CanSell() const override { return true; }
    bool CanFuse() const override { return true; }
    bool CanUse() const override { return false; }

    void ParseData(const CSVRow& row) override;
};
using BaseEquipments = std::vector<std::shared_ptr<BaseEquipmentItemData>>;
