#pragma once
#include "engine/core/Type.hpp"

class CustomStatItemData;
enum class CustomStatKeyType : int;
enum class EquipmentType : int;

// A further stat of a piece of equipment. Ten steps of refining lead from what was rolled to the most that can be.
class SubStatUserData {
public:
    KEYED("01", int, id);  // of its row in StatTable
    KEYED("02", float, value);
    KEYED("04", int, numberRefining);  // see NumberRefining
    KEYED("05", int, level);           // with upgrade: a gain by level, which no stat has yet
    KEYED("06", float, upgrade);

    SubStatUserData() = default;
    explicit SubStatUserData(int id) { Init(id); }
    void Init(int id);                            // rolls it
    void CheckAndInitValue(EquipmentType slot);   // rolls again what does not fit the table any more
    const CustomStatItemData* Localdata() const;  // none when the table lacks it

    float Value() const { return value + Gain(); }
    float LocalValue() const;  // the least that could be rolled
    float MaxValue() const;
    float TotalValue() const;  // what the hero gets
    CustomStatKeyType Key() const;
    bool IsPercent() const;

    int NumberRefining() const;  // all steps when the roll was the best
    static int MaxNumberRefining();
    float GetRefiningPercent() const { return float(NumberRefining()) / float(MaxNumberRefining()); }
    bool CanRefing() const { return NumberRefining() < MaxNumberRefining(); }
    void Refining(int quantity);

    // For the player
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
