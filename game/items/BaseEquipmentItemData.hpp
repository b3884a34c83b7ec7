#pragma once
#include "game/core/constants/EquipmentType.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/IAccessoryItem.hpp"
#include "game/items/WeaponType.hpp"

// One kind of equipment. Its branch is the slot.
class BaseEquipmentItemData : public IAccessoryItem {
public:
    FIELD(std::string, name);  // key of its text
    FIELD(WeaponType, weaponType);
    FIELD(CustomStatItemData, mainStat);  // a new piece rolls between its value and its maxValue
    FIELD(int, set);                      // 0: none
    FIELD(float, upgrade);                // of the main stat for each enhance level; 2 for 2 %, as are the next
    FIELD(std::vector<float>, promotes);  // what each star adds to it

    ::EquipmentType EquipmentType() const { return ::EquipmentType(branchType); }
    bool IsProSet() const;  // one of the sets that only events bring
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
