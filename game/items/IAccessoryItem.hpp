#pragma once
#include "game/items/BaseItem.hpp"

// The definition of a kind of equipment or rune, from the tables. Owned pieces refer to it by id. It is an item itself, so that
// it can be shown, won and granted.
class IAccessoryItem : public BaseItem {
public:
    FIELD(GradeType, gradeType);

    std::string GradeName() const;  // the grade's name in its colour

    // These decide which upgrades the screens offer for the item.
    virtual bool CanAwaken() const = 0;
    virtual bool CanEquip() const = 0;
    virtual bool CanEnhance() const = 0;
    virtual bool CanEquipRune() const = 0;
    virtual bool CanSell() const = 0;
    virtual bool CanFuse() const = 0;
    virtual bool CanUse() const = 0;

    void ParseData(const CSVRow& row) override;
};
