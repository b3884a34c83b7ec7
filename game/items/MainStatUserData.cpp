/*
 * Holds the main stat of one owned piece: its rolled value, level and promotions. The definition
 * is not kept but looked up by id whenever it is needed, so SetData must set the id before the
 * other methods can work. Percentages are kept as shares and multiplied by 100 only for display.
 */
#include "game/items/MainStatUserData.hpp"

#include <fmt/format.h>

#include "game/config/BaseData.hpp"
#include "game/config/equipment/BlacksmithTable.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"

const BaseEquipmentItemData& MainStatUserData::EquipmentData() const { return AccessoryItem::LocalDataOf(id); }
CustomStatKeyType MainStatUserData::Key() const { return EquipmentData().mainStat.key; }
bool MainStatUserData::IsPercent() const { return EquipmentData().mainStat.isPercent; }

// Converts a value from the tables, where 5 means 5 %, to a share such as 0.05.
static float Part(float value, bool isPercent) { return isPercent ? value / 100 : value; }

void MainStatUserData::SetData(const BaseEquipmentItemData& equipment) {
    id = equipment.id;
    const CustomStatItemData& row = equipment.mainStat;
    value = MathUtility::Random(row.Value(), row.MaxValue(), row.isPercent ? 2 : 0);
}
void MainStatUserData::SetLevel(int value) {
    // Here value is the level, and it hides the member of the same name.
    level = value;
    upgrade = Part(EquipmentData().upgrade, IsPercent());
}

float MainStatUserData::ValuePromote(int stars) const {
    float sum = Value();
    const std::vector<float>& promotes = EquipmentData().promotes;
    // Adds the bonus of each star reached: with promotes of 5, 10 and 15 percent, two stars add
    // 0.15. Stars beyond the list add nothing.
    for (size_t star = 0; star < promotes.size() && int(star) < stars; star++) sum += Part(promotes[star], IsPercent());
    return sum;
}

float MainStatUserData::GetTotalSuccessRate(int starMaterial) const {
    const PromoteSuccessRateData* row = BaseData::Instance().BlacksmithData().GetPromote(promote, starMaterial);
    // The rate is in percent, not a share: 40 with an increase of 5 and a numberPromote of 3 gives
    // 55. It stops at 100, and without a row it is 0.
    return row ? std::min(row->SuccessPercent + float(numberPromote) * row->SuccessPercentIncrease, 100.f) : 0;
}

// ---- texts

static std::string Show(float value, bool isPercent) {
    // Six significant digits hide the small errors of float, so a share of 0.07 reads 7%.
    return isPercent ? fmt::format("{:.6g}%", value * 100) : fmt::format("{:.6g}", value);
}

std::string MainStatUserData::GetKey() const { return GameLocalize::GetStatName(Key()); }
std::string MainStatUserData::GetValuePromote(int stars) const { return Show(ValuePromote(stars), IsPercent()); }
std::string MainStatUserData::GetMaxValue() const { return Show(EquipmentData().mainStat.MaxValue(), IsPercent()); }
std::string MainStatUserData::GetDecription(std::string_view color) const {
    return Phrases::Labelled(DataUtility::ChangeColor(GetKey(), color), GetValue());
}
