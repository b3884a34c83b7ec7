/*
 * Sets up the item cells before the tooltip appears, since the claimed marks go onto the cells
 * that SetData has filled.
 */
#include "game/ui/widgets/UIItemRewardInfo.hpp"

REGISTER(UIItemRewardInfo);

void UIItemRewardInfo::ShowAt(Widget& target, const BaseItems& rewards, bool isClaimed) {
    items->SetData(rewards);
    for (UIBaseItem& each : items->items) each.SetActiveClaimAndBlack(isClaimed);
    tooltip->ShowAt(target);
}
