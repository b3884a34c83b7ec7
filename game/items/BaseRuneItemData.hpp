#pragma once
#include "game/items/BaseComsumableItemData.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/RuneType.hpp"

// One kind of rune. Its id is its grade, its branch the type.
class BaseRuneItemData : public BaseComsumableItemData {
public:
    FIELD(CustomStatItemData, stat);  // what it adds to the hero who wears the equipment around it

    ::RuneType RuneType() const { return ::RuneType(branchType); }

    void ParseData(const CSVRow& row) override;
};
