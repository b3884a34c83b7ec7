/*
 * Shows an item's large picture and, if its set has a skeleton, pins the picture to a bone.
 * SetData picks the skeleton, and OnLateUpdate copies the bone's position and angle to the icon
 * each frame.
 */
#include "game/ui/widgets/UIEquipmentItemFull.hpp"

#include <numbers>

#include "game/items/AccessoryItem.hpp"

REGISTER(UIEquipmentItemFull);

void UIEquipmentItemFull::SetData(const BaseItem& item) {
    icon->SetSprite(item.IconFull());
    // Set 1 is child 0. Set 0, also used for anything but equipment, gives index -1 and so no
    // skeleton.
    int set = item.type == ItemType::Equipment ? AccessoryItem::LocalDataOf(item.id).set : 0;
    skeletons->ShowOnly(set - 1);
    SceneObject* skeleton = skeletons->Child(set - 1);
    model = skeleton ? skeleton->Find("model")->Get<SkeletonAnimation>() : nullptr;
    // Clears the place that a previous item's bone gave the icon.
    icon->Object().SetLocalPosition({});
    icon->Object().SetLocalRotation(0);
}

void UIEquipmentItemFull::OnLateUpdate(Hook) {
    if (!model || !model->Data()) return;
    Transform bone = model->PlaceOf(piece.In(model->Data()));
    icon->Object().SetPosition(bone * Vector2());
    // Subtracting the bone's origin leaves only its x direction: (0, 1) gives 90 degrees.
    Vector2 along = bone * Vector2(1, 0) - bone * Vector2();
    icon->Object().SetRotation(std::atan2(along.y, along.x) * 180 / std::numbers::pi_v<float>);
}
