// A row of a track (UI/Patterns/TrackRow): a goal, the progress towards it, its rewards, and one button.
#pragma once
#include "engine/ui/Bar.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT_BASE(UITrackRow, Component) {
    CHILD(Image, icon);
    CHILD(Label, textTitle);
    CHILD(ProgressBar, progression);
    CHILD(Label, textProgress);
    CHILD(UIBaseItems, rewards);
    CHILD(Button, buttonClaim);
    CHILD(Button, buttonGo);
    CHILD(SceneObject, goClaimed);

    // The button reads Claim when the target is reached, shows a tick once the reward is claimed, and reads Go before that if
    // canGo is set.
    void SetProgress(int64_t current, int64_t target, bool isClaimed, bool canGo = false);
};
