// The calendar of daily presents.
#pragma once
#include "game/items/BaseItem.hpp"

class CheckInTable {
public:
    FIELD(BaseItems, days);

    void ParseData(const CSVRows& rows);
};
