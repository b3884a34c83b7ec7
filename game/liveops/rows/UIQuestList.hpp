// A scrolling list of quests:
//     list + RecyclingList + UIQuestList row=UI/Liveops/DailyQuestRow mode=KeepRows
#pragma once
#include "engine/ui/RecyclingList.hpp"
#include "game/liveops/rows/UIQuestRow.hpp"

// What the rows do at a refresh: keep their quests until Reset, follow the new order, or start again from the top.
ENUM(QuestListMode, KeepRows, FollowOrder, Reload)

struct COMPONENT_BASE(UIQuestList, Component, ICellSource) {
    PART(RecyclingList, scrollRect);
    FIELD(Ref<const UIQuestRow>, row);
    FIELD(QuestListMode, mode);
    FIELD(float, rowHeight, 134);

    Action<> OnRefresh;  // raised when the quest of a visible row has changed or was claimed

    void SetData(IQuests quests);     // also scrolls to a quest that can be claimed, unless one is visible
    void Reset() { isInit = false; }  // makes the next SetData start from the top

    int GetNumberOfCells(RecyclingList&) override { return int(datas.size()); }
    float GetCellViewSize(RecyclingList&, int) override { return rowHeight; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override;

private:
    void Fill(IQuests quests);

    IQuests datas;
    bool isInit = false;
};
