#pragma once
#include "game/items/IAccessoryItem.hpp"

// A kind of item that can only be used. Runes are the only ones so far.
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
