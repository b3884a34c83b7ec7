// Writes one amount of a list, such as "7160" or "12K". All amounts of the list get the same form: the smallest decides.
#pragma once
#include "game/items/DataUtility.hpp"

inline std::string ShortAmount(int quantity, const BaseItems& list) {
    int least = quantity;
    for (const auto& item : list) least = std::min(least, item->quantity);
    bool isFull = DataUtility::GetFormatCurrencyShort(least) == std::to_string(least);
    return isFull ? std::to_string(quantity) : DataUtility::GetFormatCurrencyShort(quantity);
}
