// One hero from a list, with seven pieces of equipment and the main stats (UI/Progression/GearCharacter). It shows the
// player's own heroes as well as those of others.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT_BASE(UIGearCharacter, Component) {
    CHILD(UIHero, uIhero);
    CHILD(Button, buttonPrev);
    CHILD(Button, buttonNext);
    FIELD(std::vector<Ref<UIBaseItem>>, slots);  // one for each EquipmentType
    CHILD(Image, iconClass);
    CHILD(Label, textHero);
    CHILD(Label, textHeroLevel);
    CHILD(Label, textPower);
    CHILD(Label, textAttack);
    CHILD(Label, textDefense);
    CHILD(Label, textHP);
    CHILD(Label, textResitance);
    CHILD(Label, textCritDamage);
    CHILD(Label, textCrit);

    Action<int> onChangeUnit;  // an arrow was pressed: the owner calls SetData for the new index

    // equipments belongs to the hero at indexUnit. A unit type without a record is shown as a new hero.
    void SetData(const std::vector<UnitType>& unitTypes, AccessoryItems equipments,
                 Action<std::shared_ptr<AccessoryItem>> onClick, int indexUnit,
                 const std::vector<std::shared_ptr<UnitUserData>>& unitUserDatas);
    void ShowEquipEffect(EquipmentType slot);

    void OnCreate(Hook) override;

private:
    void ShowStats(const std::shared_ptr<UnitUserData>& userData, const AccessoryItems& equipments);
    void HandleOnClickItemLeft(UIBaseItem& view);
    void Step(int direction);

    Action<std::shared_ptr<AccessoryItem>> onClickItem;
    int index = 0, lastIndex = 0;
};
