#include "game/liveops/rows/UIQuestList.hpp"

REGISTER(UIQuestList);

void UIQuestList::SetData(IQuests quests) {
    bool mustReload = !std::exchange(isInit, true) || mode == QuestListMode::Reload || quests.size() != datas.size();
    datas = std::move(quests);
    if (mustReload) return scrollRect->SetSource(*this);
    if (mode == QuestListMode::KeepRows) return scrollRect->RefreshCells();
    for (int index = scrollRect->FirstCell(); index <= scrollRect->LastCell(); index++)
        if (CellView* cell = scrollRect->CellAt(index)) cell->Get<UIQuestRow>()->SetData(datas[size_t(index)], OnRefresh);
}

CellView& UIQuestList::GetCellView(RecyclingList& list, int dataIndex, int) {
    UIQuestRow& view = list.Take(*row);
    view.SetData(datas[size_t(dataIndex)], OnRefresh);
    return view;
}
