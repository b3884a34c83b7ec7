// Base of all quest rows: icon, texts and rewards, and either a button (Claim or Go) or the mark "in progress" or "claimed".
#pragma once
#include "game/liveops/quests/IQuest.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"

struct COMPONENT_BASE(UIBaseQuestItem, Component) {
    CHILD(Image, iconQuest);
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(UIBaseItems, itemRewards);
    CHILD(UIBaseItem, point);  // the points of a daily or weekly quest
    CHILD(Button, buttonGoNow);
    CHILD(Button, buttonClaim);
    CHILD(SceneObject, goInprogress);
    CHILD(SceneObject, goClaimed);

    Action<> OnClaimed;  // raised before the quest's OnRefresh

    void SetData(std::shared_ptr<IQuest> quest, int index = -1);  // index: a fixed level of the quest; -1: the current one
    void SetActiveTextTitle(bool isActive) { textTitle->SetActive(isActive); }

    void OnCreate(Hook) override;

private:
    void Claim();
    void Go();
    std::shared_ptr<IQuest> data;
};
