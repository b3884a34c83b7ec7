/*
 * Shows one stat before and after a change, highlighting the new value if it differs.
 */
#include "game/progression/UIAutoEquipItem.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/GameLocalize.hpp"

REGISTER(UIAutoEquipItem);

void UIAutoEquipItem::SetData(float current, float next) {
    textKey->SetText(GameLocalize::GetTextTab(NameOf(GamePlayUtility::GetCustomStatKeyType(stat)), "stat"));
    textValueCurrent->SetText(Text(current));
    textValueNext->SetText(next == current ? Text(next) : fmt::format("<color=#FFAE21>{}</color>", Text(next)));
}

std::string UIAutoEquipItem::Text(float value) const {
    // Decimals are cut off, not rounded: 0.257 as a percentage reads 25%.
    return fmt::format("{}{}", int(isPercent ? value * 100 : value), isPercent ? "%" : "");
}
