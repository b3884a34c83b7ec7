// Tooltip with the contents of a chest or reward step. The next touch or key closes it.
#pragma once
#include "engine/ui/Tooltip.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT_BASE(UIItemRewardInfo, Component) {
    PART(Tooltip, tooltip);
    PART(UIBaseItems, items);

    void ShowAt(Widget& target, const BaseItems& rewards, bool isClaimed = false);  // isClaimed: marks the items as claimed
};
