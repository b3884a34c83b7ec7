/*
 * Rolls an additional stat within the limits of its table row and derives its shown and refined
 * values. Init makes the roll, and CheckAndInitValue repeats it when the table no longer fits.
 * Refining then lifts TotalValue in equal steps from Value to MaxValue without touching the roll.
 * Without a row, both limits are 0 and Init leaves the value as it was.
 */
#include "game/items/SubStatUserData.hpp"

#include <fmt/format.h>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/units/StatTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"

const CustomStatItemData* SubStatUserData::Localdata() const { return BaseData::Instance().StatData().GetSubStat(id); }
CustomStatKeyType SubStatUserData::Key() const { return Localdata() ? Localdata()->key : CustomStatKeyType::none; }
bool SubStatUserData::IsPercent() const { return Localdata() && Localdata()->isPercent; }

// The limits for a value are rounded like the value itself, so that the best possible roll equals MaxValue.
float SubStatUserData::Rounded(float value) const { return MathUtility::Round(value, IsPercent() ? 4 : 0); }
float SubStatUserData::LocalValue() const { return Localdata() ? Rounded(Localdata()->Value()) + Gain() : 0; }
float SubStatUserData::MaxValue() const { return Localdata() ? Rounded(Localdata()->MaxValue()) + Gain() : 0; }
float SubStatUserData::TotalValue() const {
    float all = MaxValue() - Value();
    // With a roll of 0.05, a maximum of 0.09 and 5 of 10 steps, this gives 0.05 + 0.5 * 0.04 =
    // 0.07.
    return all <= 0 ? Value() : Value() + GetRefiningPercent() * all;  // all < 0 if an older version rolled above the maximum
}

void SubStatUserData::Init(int id) {
    this->id = id;
    if (const CustomStatItemData* row = Localdata()) value = Rounded(MathUtility::Random10(row->Value(), row->MaxValue()));
}
void SubStatUserData::CheckAndInitValue(EquipmentType slot) {
    int current = BaseData::Instance().StatData().GetIdNewStat(id, slot);
    // All three values contain Gain, so it cancels out of the comparison. Init sets only id and
    // value; the refining steps stay.
    if (current != id || Value() < LocalValue() || Value() > MaxValue()) Init(current);
}

int SubStatUserData::MaxNumberRefining() { return ConfigConstants::Instance().RefiningMaxStat; }
int SubStatUserData::NumberRefining() const { return Value() >= MaxValue() ? MaxNumberRefining() : numberRefining; }
// Counts on from NumberRefining, not from the field, and stops at the maximum: with ten steps, 8 +
// 5 gives 10.
void SubStatUserData::Refining(int quantity) { numberRefining = std::min(NumberRefining() + quantity, MaxNumberRefining()); }

std::string SubStatUserData::GetKey() const { return GameLocalize::GetStatName(Key()); }
std::string SubStatUserData::Show(float value) const {
    return IsPercent() ? fmt::format("{:.1f}%", value * 100) : fmt::format("{:.1f}", value);
}
std::string SubStatUserData::GetDecription(std::string_view color) const {
    return DataUtility::ChangeColor(Phrases::Labelled(GetKey(), GetTotalValue()), color);
}
