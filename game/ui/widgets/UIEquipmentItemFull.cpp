#include "game/ui/widgets/UIEquipmentItemFull.hpp"

#include "game/items/AccessoryItem.hpp"

REGISTER(UIEquipmentItemFull);

void UIEquipmentItemFull::SetData(const BaseItem& item) {
    icon->SetSprite(item.IconFull());
    int set = item.type == ItemType::Equipment ? AccessoryItem::LocalDataOf(item.id).set : 0;
    int place = 1;
    for (SceneObject* aura : auras->Children()) aura->SetActive(place++ == set);
}

void UIEquipmentItemFull::OnUpdate(Hook) {
    float now = 8 * float(std::sin(Clock::real * 1.7));
    SceneObject& model = icon->Object();
    model.SetLocalPosition(model.LocalPosition() + Vector2(0, now - std::exchange(lift, now)));
    model.SetLocalRotation(4 * float(std::sin(Clock::real * 1.1)));
}
