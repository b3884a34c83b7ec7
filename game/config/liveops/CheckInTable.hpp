// The calendar of daily presents.
#pragma once
#include "game/items/BaseItem.hpp"

class CheckInTable {
public:
    FIELD(BaseItems, days);  // the present for each day

    void ParseData(const CSVRows& rows);
};
