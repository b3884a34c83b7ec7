#pragma once
#include "game/items/IAccessoryItem.hpp"

// Base of items that are used up. Runes are the only kind so far.
class BaseComsumableItemData : public IAccessoryItem {
public:
    bool CanAwaken() const override { return false; }
    bool CanEquip() const override { return false; }
    bool CanEnhance() const override { return false; }
    bool CanEquipRune() const override { return false; }
    bool CanSell() const override { return false; }
    bool CanFuse() const override { return false; }
    bool CanUse() const override { return true; }
};
