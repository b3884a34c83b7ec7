/*
 * Shows the hero at one index of a list and reports input through two callbacks. SetData picks the
 * hero's record, fills the slots and arrows, and passes the cleaned equipment on to ShowStats. An
 * arrow only changes the index and calls onChangeUnit; the view stays as it is until SetData is
 * called again. A click on a slot goes to the callback given to SetData.
 */
#include "game/progression/gear/UIGearCharacter.hpp"

#include "game/combat/units/CalculateUnitData.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/progression/UIFlash.hpp"

REGISTER(UIGearCharacter);

void UIGearCharacter::OnCreate(Hook) {
    buttonPrev->OnClick += {this, &UIGearCharacter::Step, -1};
    buttonNext->OnClick += {this, &UIGearCharacter::Step, 1};
    for (const Ref<UIBaseItem>& slot : slots) slot->OnClick += {this, &UIGearCharacter::HandleOnClickItemLeft};
}

void UIGearCharacter::SetData(const std::vector<UnitType>& unitTypes, AccessoryItems equipments,
                              Action<std::shared_ptr<AccessoryItem>> onClick, int indexUnit,
                              const std::vector<std::shared_ptr<UnitUserData>>& unitUserDatas) {
    // An empty list has no valid index, so the view and its callback stay unchanged.
    if (unitTypes.empty()) return;
    onClickItem = std::move(onClick);
    lastIndex = int(unitTypes.size()) - 1;
    // An index outside the list is pulled to the nearest end: with three heroes, 5 becomes 2.
    index = std::clamp(indexUnit, 0, lastIndex);
    UnitType unitType = unitTypes[size_t(index)];
    auto record = std::ranges::find_if(unitUserDatas, [&](auto& each) { return each && each->unitType == unitType; });
    auto userData = record == unitUserDatas.end() ? std::make_shared<UnitUserData>(unitType) : *record;
    // Null entries must go before the search below, which reads EquipmentType through each
    // pointer.
    std::erase_if(equipments, [](auto& piece) { return !piece || !piece->IsKnown(); });

    uIhero->SetData(unitType, equipments, userData);
    buttonPrev->SetActive(index > 0);
    buttonNext->SetActive(index < lastIndex);
    for (size_t slot = 0; slot < slots.size(); slot++) {
        // The position in slots doubles as the numeric EquipmentType, so the order of the slots
        // must match the enumeration. A type that is not worn gives its slot null.
        auto worn = std::ranges::find(equipments, EquipmentType(slot), &AccessoryItem::EquipmentType);
        slots[slot]->SetData(worn == equipments.end() ? nullptr : *worn);
    }
    ShowStats(userData, equipments);
}

void UIGearCharacter::ShowStats(const std::shared_ptr<UnitUserData>& userData, const AccessoryItems& equipments) {
    // A unit without local data leaves the labels of the previous hero in place.
    if (!userData->GetLocalData()) return;
    CalculateUnitData stats(*userData->GetLocalData(), userData, equipments);
    iconClass->SetSprite(BaseData::Instance().GetHeroClass(userData->unitType));
    textHero->SetText(NameOf(userData->unitType));
    textHeroLevel->SetText(GameLocalize::GetLevel(userData->level + 1));
    textPower->SetText(GameLocalize::GetPower(stats.GetPower()));
    textAttack->SetText(std::to_string(int(stats.Damage())));
    textDefense->SetText(std::to_string(int(stats.Armor())));
    textHP->SetText(std::to_string(int(stats.Health())));
    textResitance->SetText(std::to_string(int(stats.Resistance())));
    textCritDamage->SetText(DataUtility::GetFormatValue(stats.CritDamage(), true));
    textCrit->SetText(DataUtility::GetFormatValue(stats.CritRate(), true));
}

void UIGearCharacter::ShowEquipEffect(EquipmentType slot) { slots.at(size_t(slot))->Object().GetInChildren<UIFlash>()->Play(); }

// The downcast relies on SetData, which fills the slots from a list of AccessoryItem records.
void UIGearCharacter::HandleOnClickItemLeft(UIBaseItem& view) { onClickItem(std::static_pointer_cast<AccessoryItem>(view.data)); }

void UIGearCharacter::Step(int direction) {
    index = std::clamp(index + direction, 0, lastIndex);
    onChangeUnit(index);
}
