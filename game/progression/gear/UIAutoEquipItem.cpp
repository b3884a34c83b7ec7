/*
 * Turns two values of a stat into text and colours the new one by whether it rises or falls. The
 * overload without a name takes its label from the stat field.
 */
#include "game/progression/gear/UIAutoEquipItem.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"

REGISTER(UIAutoEquipItem);

void UIAutoEquipItem::SetData(float current, float next) {
    SetData(GameLocalize::GetTextTab(NameOf(GamePlayUtility::GetCustomStatKeyType(stat)), "stat"), current, next);
}
void UIAutoEquipItem::SetData(const std::string& name, float current, float next) {
    // Compares the texts, not the numbers: without decimals 10.2 and 10.7 both read 10, so the old
    // value and the arrow are hidden.
    bool isChanged = Text(next) != Text(current);
    textKey->SetText(name);
    textValueCurrent->SetActive(isChanged);
    arrow->SetActive(isChanged);
    textValueCurrent->SetText(Text(current));
    std::string shown = Text(next);
    // A gain smaller than the unit shown is a gain, too.
    if (next != current) shown = fmt::format("<color={}>{}</color>", next > current ? "#FFAE21" : "bad", shown);
    textValueNext->SetText(shown);
}

std::string UIAutoEquipItem::Text(float value) const {
    if (hasDecimal) return DataUtility::GetFormatValue(value, isPercent);
    // The cast cuts the fraction after scaling, so 0.129 as a percentage reads 12%.
    return fmt::format("{}{}", int(isPercent ? value * 100 : value), isPercent ? "%" : "");
}
