/*
 * Reads a stat bonus from a table row, formats it as text and turns it into the amount to add to a
 * stat. The value stays as the sheet gives it, so a percentage is divided only during calculation.
 */
#include "game/items/CustomStatItemData.hpp"

#include <fmt/core.h>

#include "game/combat/GamePlayUtility.hpp"
#include "game/config/units/StatsData.hpp"
#include "game/core/CSVReader.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/ui/notifications/NotiChangeStatData.hpp"

// Drops trailing zeros: 25 becomes "25%", and 12.5 becomes "12.5%".
static std::string ShowStat(float value, bool isPercent) { return fmt::format("{:.7g}{}", value, isPercent ? "%" : ""); }

std::string CustomStatItemData::GetValue() const { return ShowStat(value, isPercent); }
std::string CustomStatItemData::GetMaxValue() const { return ShowStat(maxValue, isPercent); }
std::string CustomStatItemData::GetKey() const { return GameLocalize::GetStatName(key); }

float CustomStatItemData::GetCalculatorValue(float baseStatValue, bool is100) const {
    StatType stat = GamePlayUtility::GetStatType(key);
    // A flat bonus, or a key without a stat, ignores both the base value and is100.
    if (stat == StatType::None || !isPercent) return value;
    float divisor = is100 ? 100 : 1;
    // With is100, 25 adds 0.25 to a rate, but 200 / 100 * 25 = 50 to a stat with base 200.
    return IsRate(stat) ? value / divisor : baseStatValue / divisor * value;
}
// A stat missing from this list is scaled by its base value, so a percentage would add nothing to
// a base of 0.
bool CustomStatItemData::IsRate(StatType stat) {
    switch (stat) {
        case StatType::CritDamagePercent:
        case StatType::CritDamageReducePercent:
        case StatType::CritPercent:
        case StatType::LifeStealPercent:
        case StatType::Blind:
        case StatType::Burning:
        case StatType::CooldownReduction:
        case StatType::Wounded:
        case StatType::ArmorPenetrationPercent:
        case StatType::ResistancePenetrationPercent:
        case StatType::MagicReducePercent:
        case StatType::PhysicReducePercent: return true;
        default: return false;
    }
}

StatItemData CustomStatItemData::GetStatItemData() const { return {GamePlayUtility::GetStatType(key), value, isPercent}; }
NotiChangeStatData CustomStatItemData::GetNotiChangeStat(float change) const { return {key, change, isPercent}; }

void CustomStatItemData::ParseData(const CSVRow& row) {
    id = ParseDataToInt(row, "id");
    key = ::ParseData<CustomStatKeyType>(row, "key");
    value = ParseDataToFloat(row, "value");
    maxValue = ParseDataToFloat(row, "max");
    isPercent = ParseDataToBool(row, "is_percent");
    isParamsLocalize = ParseDataToBool(row, "is_param_localize");
}
