#pragma once
#include "game/items/BaseItem.hpp"

class CheckInTable {
public:
    FIELD(BaseItems, days);  // a present for each day of the calendar

    void ParseData(const CSVRows& rows);
};
