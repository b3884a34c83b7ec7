// A banner's progress to its milestones. Milestones that have been reached are paid 0.1 s after this widget appears.
#pragma once
#include "engine/ui/Bar.hpp"
#include "engine/ui/Label.hpp"
#include "game/shop/gacha/GachaBanner.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIItemRewardInfo.hpp"

struct COMPONENT_BASE(UIGachaProgressionBase, Component) {
    CHILD(ProgressBar, progression);
    CHILD(Label, textProgression);
    CHILD(SceneObject, items);  // one child for each milestone

    void SetData(const GachaBanner& shown);
    void Refresh();
    void ShowPopupReward();  // pays the milestones that have been reached

protected:
    virtual void Show(int used) = 0;

    GachaBanner banner;
};

// The milestones of the normal, premium and rune banners: a chest for each.
struct COMPONENT_BASE(UIGachaProgression, UIGachaProgressionBase) {
    PART(UIItemRewardInfo, iItemRewardInfo);

    void OnCreate(Hook) override;

protected:
    void Show(int used) override;

private:
    void ShowReward(int index);
};

// The milestones of the skull banners: four items, the last of which the player chooses.
struct COMPONENT_BASE(UIGachaProgressionEvent, UIGachaProgressionBase) {
    FIELD(std::vector<float>, fillAmountLevel);  // the part of the bar that leads to each milestone; all add up to 1

    void AskForChoice();

    void OnCreate(Hook) override;

protected:
    void Show(int used) override;

private:
    static constexpr size_t chosenMilestone = 3;
    UIBaseItem& ChosenItem() const { return *items->Child(int(chosenMilestone))->GetInChildren<UIBaseItem>(); }
};
