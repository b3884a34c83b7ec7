// Milestones along a bar, for gacha points and for quest points.
#pragma once
#include <functional>

#include "engine/ui/Bar.hpp"
#include "game/config/liveops/NewComerGachaData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// One milestone. While it cannot be claimed, a tap opens the details of its item.
struct COMPONENT_BASE(UINewComerGachaItem, Component) {
    CHILD(Label, textPoint);
    PART(UIBaseItem, item);
    CHILD(Label, textAmount);
    CHILD(SceneObject, goClaimed);
    CHILD(SceneObject, current);
    CHILD(Button, buttonClaim);

    void SetData(const NewComerGachaData& milestone, bool isLocked, bool isClaimed);
};

struct COMPONENT_BASE(UINewComerLadder, Component) {
    CHILD(ProgressBar, progression);
    CHILD(SceneObject, milestones);
    FIELD(Ref<const UINewComerGachaItem>, cell);

    Action<int> OnClaim;  // raised when the player claims a milestone; argument: its index

    void SetData(const std::vector<NewComerGachaData>& steps, float points, const std::function<bool(int)>& isClaimed);

private:
    Refs<UINewComerGachaItem> items;
};
