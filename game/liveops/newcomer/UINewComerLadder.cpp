/*
 * Draws the milestones of a point track and passes claims on. SetData first makes the items that
 * are still missing and ties each to its index, then fills one item per step from the points and
 * the caller's isClaimed test, and last moves the bar. A tap on a claim button raises OnClaim with
 * the index; the owner grants the reward and calls SetData again, as the ladder keeps no claim
 * state.
 */
#include "game/liveops/newcomer/UINewComerLadder.hpp"

#include "engine/core/Templates.hpp"
#include "game/items/DataUtility.hpp"

REGISTER(UINewComerGachaItem);
REGISTER(UINewComerLadder);

void UINewComerGachaItem::SetData(const NewComerGachaData& milestone, bool isLocked, bool isClaimed) {
    textPoint->SetText(std::to_string(milestone.point));
    textPoint->SetActive(!isClaimed);
    item->SetData(milestone.reward);
    item->SetActiveQuantity(false);
    item->SetBlackColor(isClaimed);
    textAmount->SetText(std::to_string(milestone.reward->quantity));
    goClaimed->SetActive(isClaimed && !isLocked);
    bool canClaim = !isClaimed && !isLocked;
    current->SetActive(canClaim);
    buttonClaim->SetActive(canClaim);
}

void UINewComerLadder::SetData(const std::vector<NewComerGachaData>& steps, float points,
                               const std::function<bool(int)>& isClaimed) {
    // Starts at the number already made, so a repeated call adds no second set and no second claim
    // handler. With 3 made and 5 steps, it makes indexes 3 and 4, named Milestone4 and Milestone5.
    for (int index = items.Count(); index < int(steps.size()); index++) {
        UINewComerGachaItem& made = Templates::Spawn(*cell, *milestones);
        made.Object().name = fmt::format("Milestone{}", index + 1);
        made.buttonClaim->OnClick += {this, [](UINewComerLadder& self, int claimed) { self.OnClaim(claimed); }, index};
        made.SetActive(true);
        items.Add(made);
    }
    // A milestone opens at exactly its own value: one at 10 is locked at 9.5 points and open at
    // 10.
    for (int index = 0; index < int(steps.size()); index++)
        items[index].SetData(steps[size_t(index)], points < float(steps[size_t(index)].point), isClaimed(index));
    progression->SetValue(DataUtility::GetFillAmount(steps, int(points)), false);
}
