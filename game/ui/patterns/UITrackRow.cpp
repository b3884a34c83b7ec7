/*
 * Fills in the progress of a row so that exactly one of Go, Claim and the claimed mark is active.
 */
#include "game/ui/patterns/UITrackRow.hpp"

REGISTER(UITrackRow);

void UITrackRow::SetProgress(int64_t current, int64_t target, bool isClaimed, bool canGo) {
    bool isReached = current >= target;
    // A target of 0 counts as reached for a current value of 0 or more, so nothing is divided by
    // it.
    progression->SetValue(isReached ? 1 : float(current) / float(target), false);
    textProgress->SetText(fmt::format("{}/{}", std::min(current, target), target));
    buttonGo->SetActive(!isClaimed && !isReached && canGo);
    buttonClaim->SetActive(!isClaimed && (isReached || !canGo));
    buttonClaim->SetInteractable(isReached);
    goClaimed->SetActive(isClaimed);
    for (UIBaseItem& reward : rewards->items) reward.SetActiveClaimAndBlack(isClaimed);
}
