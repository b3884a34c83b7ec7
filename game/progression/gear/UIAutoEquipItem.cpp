#include "game/progression/gear/UIAutoEquipItem.hpp"

#include "game/combat/GamePlayUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"

REGISTER(UIAutoEquipItem);

void UIAutoEquipItem::SetData(float current, float next) {
    SetData(GameLocalize::GetTextTab(NameOf(GamePlayUtility::GetCustomStatKeyType(stat)), "stat"), current, next);
}
void UIAutoEquipItem::SetData(const std::string& name, float current, float next) {
    std::string before = Text(current), after = Text(next);
    bool isChanged = after != before;  // as the player sees it: both may differ by less than is shown
    textKey->SetText(name);
    textValueCurrent->SetActive(isChanged);
    arrow->SetActive(isChanged);
    textValueCurrent->SetText(before);
    if (isChanged) after = fmt::format("<color={}>{}</color>", next > current ? "#FFAE21" : "bad", after);
    textValueNext->SetText(after);
}

std::string UIAutoEquipItem::Text(float value) const {
    if (hasDecimal) return DataUtility::GetFormatValue(value, isPercent);
    return fmt::format("{}{}", int(isPercent ? value * 100 : value), isPercent ? "%" : "");
}
