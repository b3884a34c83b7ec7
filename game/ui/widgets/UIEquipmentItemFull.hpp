// A piece of equipment, large and without a frame. Sets 1 to 3 have an animated skeleton, whose bone "piece" holds the picture.
#pragma once
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Image.hpp"
#include "game/items/BaseItem.hpp"

struct COMPONENT_BASE(UIEquipmentItemFull, Component) {
    CHILD(Image, icon);
    CHILD(SceneObject, skeletons);  // one child for each set, from set 1 on

    void SetData(const BaseItem& item);

    void OnLateUpdate(Hook) override;

private:
    Ref<SkeletonAnimation> model;  // skeleton of the set that is shown
    BoneName piece = "piece";
};
