#pragma once
#include "game/items/BaseItem.hpp"

// A kind of equipment or rune, as the tables define it: what is owned knows it by id. It is an item itself, so that it can be
// shown, won and granted.
class IAccessoryItem : public BaseItem {
public:
    FIELD(GradeType, gradeType);
};
