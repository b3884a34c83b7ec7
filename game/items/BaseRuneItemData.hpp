#pragma once
#include "game/config/units/CustomStatItemData.hpp"
#include "game/items/IAccessoryItem.hpp"
#include "game/items/RuneType.hpp"

// One kind of rune. Its id is its grade, its branch the type.
class BaseRuneItemData : public IAccessoryItem {
public:
    FIELD(CustomStatItemData, stat);  // what it adds to the hero who wears the equipment around it

    ::RuneType RuneType() const { return ::RuneType(branchType); }

    bool CanAwaken() const override { return false; }
    bool CanEquip() const override { return false; }
    bool CanEnhance() const override { return false; }
    bool CanEquipRune() const override { return false; }
    bool CanSell() const override { return false; }
    bool CanFuse() const override { return false; }
    bool CanUse() const override { return true; }

    void ParseData(const CSVRow& row) override;
};
