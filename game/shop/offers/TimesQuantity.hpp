#pragma once
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"

// Returns a text such as "Gems x2.5M", with the number in color.
inline std::string TimesQuantity(const std::string& name, int quantity, const char* color = "F8E058") {
    std::string times = Phrases::Times(DataUtility::GetFormatCurrencyVeryShort(quantity));
    return Phrases::NameTimes(name, DataUtility::ChangeColor(times, color));
}
