// Base of the rows in quest lists. While shown, it follows its quest and reports every change to its list.
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/liveops/quests/IQuest.hpp"
#include "game/liveops/rows/UIBaseQuestItem.hpp"

struct COMPONENT_BASE(UIQuestRow, CellView) {
    PART(UIBaseQuestItem, baseQuestItem);

    void SetData(std::shared_ptr<IQuest> quest, Action<> listRefresh, int level = -1);  // -1: the quest's current level
    void RefreshCellView() override { Refresh(); }

    void OnEnable(Hook) override { Listen(); }
    void OnDisable(Hook) override { StopListening(); }

protected:
    virtual void Refresh() = 0;
    std::shared_ptr<IQuest> data;
    int index = -1;

private:
    void Listen();
    void StopListening();
    void HandleOnRefresh();
    Action<> onRefresh;
};
