#pragma once
#include "engine/core/Type.hpp"

class BaseEquipmentItemData;
enum class CustomStatKeyType : int;

// The stat that a piece of equipment is worn for: rolled when it was found, raised by its levels and its stars. Numbers are as
// they apply: 0.05 for 5 %.
class MainStatUserData {
public:
    KEYED("01", int, id);  // of the equipment
    KEYED("02", float, value);
    KEYED("10", int, level);
    KEYED("11", float, upgrade);      // what each level adds
    KEYED("12", int, promote);        // stars
    KEYED("13", int, numberPromote);  // attempts that have failed since the last star

    void SetData(const BaseEquipmentItemData& equipment);  // rolls it
    void SetLevel(int value);

    float Value() const { return value + upgrade * float(level); }
    float ValuePromote() const { return ValuePromote(promote); }  // what the hero gets
    float ValuePromote(int stars) const;
    float GetTotalSuccessRate(int starMaterial) const;  // percent, of the next star
    CustomStatKeyType Key() const;
    bool IsPercent() const;

    // For the player
    std::string GetKey() const;
    std::string GetValue() const { return GetValuePromote(promote); }
    std::string GetValuePromote(int stars) const;
    std::string GetMaxValue() const;  // that could have been rolled
    std::string GetDecription(std::string_view color) const;

private:
    const BaseEquipmentItemData& EquipmentData() const;
};
