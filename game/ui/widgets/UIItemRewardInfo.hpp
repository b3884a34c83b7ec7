// What a chest or a step holds, in a box that points at it until the next touch.
#pragma once
#include "engine/ui/Tooltip.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

COMPONENT_BASE(UIItemRewardInfo, Component) {
    PART(Tooltip, tooltip);
    PART(UIBaseItems, items);

    void ShowAt(Widget & target, const BaseItems& rewards, bool isClaimed = false);
};
