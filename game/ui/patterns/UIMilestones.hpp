// A bar of points with evenly spaced chests on it (template UI/Patterns/Milestones).
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/widgets/UIBaseChest.hpp"

struct COMPONENT_BASE(UIMilestones, Component) {
    CHILD(Label, textPoints);
    CHILD(ProgressBar, progression);
    CHILD(SceneObject, chests);
    FIELD(Ref<const SceneObject>, milestone);  // the template of a chest with its label

    struct Step {
        int points;
        bool isClaimed;
    };
    Action<int> OnClick;  // raised when a chest is tapped, whether it is ready or not

    void SetData(int points, const std::vector<Step>& steps);
    Widget& Chest(int index) const;  // the chest's widget, at which a tooltip can appear
};
