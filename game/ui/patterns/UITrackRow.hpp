// A row in a list of goals (template UI/Patterns/TrackRow): a goal, the progress towards it, its rewards, and one button.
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

    // Shows a tick if the reward is claimed, and otherwise the button Claim, which is grey until the target is reached. With
    // canGo, the button Go is shown in place of Claim until then.
    void SetProgress(int64_t current, int64_t target, bool isClaimed, bool canGo = false);
};
