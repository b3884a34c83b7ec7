// A bonus to a stat, given by a piece of equipment, a rune, a skin or a set.
#pragma once
#include "engine/core/Type.hpp"
#include "game/core/constants/StatType.hpp"
#include "game/items/CustomStatKeyType.hpp"

struct CSVRow;
struct NotiChangeStatData;
struct StatItemData;

class CustomStatItemData {
public:
    FIELD(int, id);
    FIELD(CustomStatKeyType, key);
    FIELD(float, value);  // 25 means 25 % if isPercent is set
    FIELD(bool, isPercent);
    FIELD(bool, isParamsLocalize);  // descriptions have a placeholder for the value
    FIELD(float, maxValue);         // the highest possible roll; 25 means 25 % if isPercent is set

    float Value() const { return isPercent ? value / 100 : value; }
    float MaxValue() const { return isPercent ? maxValue / 100 : maxValue; }
    std::string GetValue() const;
    std::string GetMaxValue() const;
    std::string GetKey() const;  // the stat's name in the player's language

    // Returns how much this bonus adds to a stat with the given base value. A percentage is added to a rate as it is; for any
    // other stat it is a share of the base value.
    // With is100 a value of 25 means 25 %, else 0.25 does.
    float GetCalculatorValue(float baseStatValue, bool is100) const;
    static bool IsRate(StatType stat);
    StatItemData GetStatItemData() const;
    NotiChangeStatData GetNotiChangeStat(float change) const;

    void ParseData(const CSVRow& row);
};
