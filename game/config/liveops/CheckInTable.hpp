// The rewards of the daily check-in.
#pragma once
#include "game/items/BaseItem.hpp"

class CheckInTable {
public:
    FIELD(BaseItems, days);

    void ParseData(const CSVRows& rows);
};
