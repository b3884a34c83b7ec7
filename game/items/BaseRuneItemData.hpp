#pragma once
#include "game/items/BaseComsumableItemData.hpp"
#include "game/items/CustomStatItemData.hpp"
#include "game/items/RuneType.hpp"

// The definition of one kind of rune. Its id is the grade, and its branchType is the RuneType.
class BaseRuneItemData : public BaseComsumableItemData {
public:
    FIELD(CustomStatItemData, stat);  // the bonus for the hero who wears the equipment that holds the rune

    ::RuneType RuneType() const { return ::RuneType(branchType); }

    void ParseData(const CSVRow& row) override;
};
