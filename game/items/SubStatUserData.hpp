#pragma once
#include "engine/core/Type.hpp"

class CustomStatItemData;
enum class CustomStatKeyType : int;
enum class EquipmentType : int;

// An additional stat of a piece of equipment. Ten refining steps raise it from the rolled value to the highest possible one.
class SubStatUserData {
public:
    KEYED("01", int, id);  // id of its row in StatTable
    KEYED("02", float, value);
    KEYED("04", int, numberRefining);  // read it with NumberRefining
    KEYED("05", int, level);           // unused so far: each level would add `upgrade` to the value
    KEYED("06", float, upgrade);

    SubStatUserData() = default;
    explicit SubStatUserData(int id) { Init(id); }
    void Init(int id);                            // rolls the value
    void CheckAndInitValue(EquipmentType slot);   // rolls the value again if the table no longer allows this stat or value
    const CustomStatItemData* Localdata() const;  // the row of StatTable; null if it is missing

    float Value() const { return value + Gain(); }
    float LocalValue() const;  // the lowest possible roll
    float MaxValue() const;
    float TotalValue() const;  // the value after the refining steps made so far
    CustomStatKeyType Key() const;
    bool IsPercent() const;

    int NumberRefining() const;  // number of refining steps; all ten if the roll was the best possible
    static int MaxNumberRefining();
    float GetRefiningPercent() const { return float(NumberRefining()) / float(MaxNumberRefining()); }
    bool CanRefing() const { return NumberRefining() < MaxNumberRefining(); }
    void Refining(int quantity);

    std::string GetKey() const;
    std::string GetValue() const { return Show(Value()); }
    std::string GetLocalValue() const { return Show(LocalValue()); }
    std::string GetMaxValue() const { return Show(MaxValue()); }
    std::string GetTotalValue() const { return Show(TotalValue()); }
    std::string GetDecription(std::string_view color = "FFFFFF") const;

private:
    float Gain() const { return upgrade * float(level); }
    float Rounded(float value) const;
    std::string Show(float value) const;
};
