// Joins words and values by the rules of the current language. Values may contain colour tags.
#pragma once
#include <string>
#include <string_view>

class Phrases {
public:
    using Text = std::string_view;

    static std::string Labelled(Text label, Text value);          // "Points: 5"
    static std::string StatValue(Text value, Text name);          // "+5% Armor"
    static std::string Times(Text quantity);                      // "x5"
    static std::string NameTimes(Text name, Text timesQuantity);  // "Gems x5"
    static std::string NoValue();                                 // "N/A"
};
