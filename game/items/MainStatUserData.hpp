#pragma once
#include "engine/core/Type.hpp"

class BaseEquipmentItemData;
enum class CustomStatKeyType : int;

// The main stat of a piece of equipment: rolled when the piece is found, raised by levels and stars. Percentages are stored as
// shares: 0.05 for 5 %.
class MainStatUserData {
public:
    KEYED("01", int, id);  // id of the equipment
    KEYED("02", float, value);
    KEYED("10", int, level);
    KEYED("11", float, upgrade);      // gain of the stat for each level
    KEYED("12", int, promote);        // number of stars
    KEYED("13", int, numberPromote);  // failed attempts since the last star

    void SetData(const BaseEquipmentItemData& equipment);  // rolls the value
    void SetLevel(int value);

    float Value() const { return value + upgrade * float(level); }
    float ValuePromote() const { return ValuePromote(promote); }  // the value with all upgrades
    float ValuePromote(int stars) const;
    // The chance of the next star, in percent, if a piece with `starMaterial` stars is used up for it.
    float GetTotalSuccessRate(int starMaterial) const;
    CustomStatKeyType Key() const;
    bool IsPercent() const;

    std::string GetKey() const;
    std::string GetValue() const { return GetValuePromote(promote); }
    std::string GetValuePromote(int stars) const;
    std::string GetMaxValue() const;  // the highest possible roll
    std::string GetDecription(std::string_view color) const;

private:
    const BaseEquipmentItemData& EquipmentData() const;
};
