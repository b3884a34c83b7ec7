/*
 * Keeps the count and the fill callback before it hands itself to the list, which may ask for
 * cells at once.
 */
#include "game/modes/seasons/UIRowList.hpp"

REGISTER(UIRowList);

void UIRowList::Show(size_t rowCount, Action<CellView&, int> fillRow) {
    count = int(rowCount);
    fill = std::move(fillRow);
    scrollRect->SetSource(*this);
}

CellView& UIRowList::GetCellView(RecyclingList& list, int dataIndex, int) {
    CellView& view = list.Take(*row);
    fill(view, dataIndex);
    return view;
}
