// A piece of equipment, large and without a frame: it hovers and sways in the aura of its set.
#pragma once
#include "engine/ui/Image.hpp"
#include "game/items/BaseItem.hpp"

COMPONENT_BASE(UIEquipmentItemFull, Component) {
    CHILD(Image, icon);
    CHILD(SceneObject, auras);  // one child for each set, from set 1 on

    void SetData(const BaseItem& item);

    void OnUpdate(Hook) override;

private:
    float lift = 0;
};
