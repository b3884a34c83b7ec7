#pragma once
#include <fmt/core.h>

#include "game/config/modes/SurvivalTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"

// A soul stone that the player can choose: the stat that it raises, and its rarity.
struct SoulStoneItemData {
    static constexpr const char* valueColor = "27BF2F";

    SoulStoneStatData data;
    int rarity = 0;

    float Value() const { return data.value.at(size_t(rarity)); }
    std::string GetValue() const { return data.isPercent ? fmt::format("{:.1f}%", Value()) : fmt::format("{:.0f}", Value()); }
    std::string GetKey() const { return GameLocalize::GetStatName(data.key); }
    std::string GetStat() const { return Phrases::StatValue("+" + DataUtility::ChangeColor(GetValue(), valueColor), GetKey()); }
};
