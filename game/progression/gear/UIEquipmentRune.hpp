// One socket on the card of a piece of equipment.
#pragma once
#include "engine/ui/Label.hpp"
#include "game/items/BaseItem.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIEquipmentRune, Component) {
    CHILD(UIBaseItem, item);  // an empty frame without a rune
    CHILD(Label, textStat);

    void SetData(const std::shared_ptr<BaseItem>& rune);
};
