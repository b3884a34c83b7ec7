/*
 * Fills the card from an AccessoryItem of its own, built from the given piece, so that sub-stat
 * rows can be added without changing the caller's object.
 */
#include "game/progression/gear/UIItemDetailsLocal.hpp"

#include "game/config/units/StatTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/CustomStatItemData.hpp"

REGISTER(UIItemDetailsLocal);

void UIItemDetailsLocal::SetData(std::shared_ptr<BaseItem> data, PanelType host, std::shared_ptr<AccessoryItem>, AccessoryItems) {
    userData = std::make_shared<AccessoryItem>(*data);
    // Shows as many sub-stats as such a piece can have. Refresh replaces their values by a placeholder text.
    userData->subStats.resize(size_t(SubStatItemData::NumberOf(userData->GradeType()).most));
    // userData is set up before this call because Refresh reads it.
    UIBaseItemDetails::SetData(std::move(data), host, nullptr, {});
}

void UIItemDetailsLocal::Refresh() {
    // The base goes first, so that the range and the placeholders below are the last texts
    // written.
    UIBaseItemDetails::Refresh();
    const CustomStatItemData& mainStat = userData->GetLocalData().mainStat;
    textMainStat->SetText(mainStat.GetValue() + " - " + mainStat.GetMaxValue());
    for (size_t i = 0; i < userData->subStats.size(); i++) SetSubStat(i, GameLocalize::GetTextTab("random_number", "gear"), "");
    SetEquipment(true);
    SetRune(true);
}
