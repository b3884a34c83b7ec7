// A recycling list whose rows share one template and height. The owner fills each row when it scrolls into view:
//     list + RecyclingList + UIRowList row=UI/Modes/Arena/LogRow rowHeight=134
//     list->Show(datas.size(), {this, &UIArenaBattleLogs::Fill});      // void Fill(CellView& row, int index)
#pragma once
#include "engine/ui/RecyclingList.hpp"

struct COMPONENT_BASE(UIRowList, Component, ICellSource) {
    PART(RecyclingList, scrollRect);
    FIELD(Ref<const CellView>, row);
    FIELD(float, rowHeight);

    void Show(size_t rowCount, Action<CellView&, int> fillRow);

    int GetNumberOfCells(RecyclingList&) override { return count; }
    float GetCellViewSize(RecyclingList&, int) override { return rowHeight; }
    CellView& GetCellView(RecyclingList& list, int dataIndex, int) override;

private:
    int count = 0;
    Action<CellView&, int> fill;
};
