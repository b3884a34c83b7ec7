// Offers a free battle with an event's equipment set, in which the player chooses the weapon.
#pragma once
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/BaseEquipmentItemData.hpp"
#include "game/items/ItemType.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIEquipmentItemFull.hpp"

class BaseEventOnlineUserData;

struct COMPONENT_BASE(UIEquipmentTrial, Component) {
    CHILD(Button, buttonLeft);
    CHILD(Button, buttonRight);
    CHILD(Button, buttonPreview);
    CHILD(UIEquipmentItemFull, weapon);
    CHILD(Label, textWeapon);
    CHILD(UITimeRemain, timeRemainTrial);
    CHILD(UIBaseItem, itemReward);
    CHILD(Button, buttonStart);

    // The reward for the first victory with each set.
    static std::shared_ptr<BaseItem> Reward() { return std::make_shared<BaseItem>(100, ItemType::Gem); }

    void SetData(const BaseEventOnlineUserData& event);
    void OnCreate(Hook) override;

private:
    void Turn(int steps);
    void Preview();
    void Start();

    BaseEquipments equipments, equipmentAll;  // the set's weapons, and all of its pieces
    int indexItem = 0;
};
