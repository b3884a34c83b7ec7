/*
 * Shows one chest for each step and a bar that the chests divide evenly, however far apart their
 * points are. Chests are spawned once and reused by later calls, so each keeps the index that its
 * click handler was given at the start.
 */
#include "game/ui/patterns/UIMilestones.hpp"

#include "engine/core/Templates.hpp"
#include "engine/ui/Button.hpp"

REGISTER(UIMilestones);

Widget& UIMilestones::Chest(int index) const { return *chests->Child(index)->GetInChildren<UIBaseChest>()->Get<Widget>(); }

void UIMilestones::SetData(int points, const std::vector<Step>& steps) {
    int count = int(steps.size());
    for (int made = int(chests->Children().size()); made < count; made++)
        Templates::Spawn(*milestone, *chests).GetInChildren<Button>()->OnClick +=
            {this, [](UIMilestones& self, int index) { self.OnClick(index); }, made};
    float filled = 0;
    int from = 0;
    for (int i = 0; i < int(chests->Children().size()); i++) {
        SceneObject& place = *chests->Child(i);
        // Chests left over from a longer list are hidden, not destroyed, so a later list can use
        // them again.
        place.SetActive(i < count);
        if (i >= count) continue;
        const Step& step = steps[size_t(i)];
        place.GetInChildren<UIBaseChest>()->SetData(points >= step.points, step.isClaimed);
        place.GetInChildren<Label>()->SetText(std::to_string(step.points));
        // Each step adds at most 1. With steps at 10 and 30 and 20 points, the sum is 1 + (20 -
        // 10) / (30 - 10) = 1.5, and the bar stands at 1.5 / 2 = 0.75. Steps further on would give
        // a negative share, which is cut to 0.
        filled += points >= step.points ? 1 : std::max(0.f, float(points - from) / float(std::max(1, step.points - from)));
        from = step.points;
    }
    textPoints->SetText(std::to_string(points));
    progression->SetValue(count > 0 ? filled / float(count) : 0, false);
}
