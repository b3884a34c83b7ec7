/*
 * Hands quests to recycled rows and chooses the gentlest update the mode allows: repaint, rebind
 * or reload.
 */
#include "game/liveops/rows/UIQuestList.hpp"

REGISTER(UIQuestList);

void UIQuestList::SetData(IQuests quests) {
    Fill(std::move(quests));
    scrollRect->ShowDue([this](int index) { return datas[size_t(index)]->CanReceive(); });
}

void UIQuestList::Fill(IQuests quests) {
    // The same quests in another order count as unchanged, so a claimed quest keeps its place
    // under the player's finger.
    bool keepsOrder = isInit && mode == QuestListMode::KeepRows && std::ranges::is_permutation(quests, datas);
    if (keepsOrder) return scrollRect->RefreshCells();
    // The exchange stands first so that it runs whatever the other tests give.
    bool mustReload = !std::exchange(isInit, true) || mode != QuestListMode::FollowOrder || quests.size() != datas.size();
    datas = std::move(quests);
    if (mustReload) return scrollRect->SetSource(*this);
    // Only existing cells are rebound, which keeps the scroll position.
    for (int index = scrollRect->FirstCell(); index <= scrollRect->LastCell(); index++)
        if (CellView* cell = scrollRect->CellAt(index)) cell->Get<UIQuestRow>()->SetData(datas[size_t(index)], OnRefresh);
}

CellView& UIQuestList::GetCellView(RecyclingList& list, int dataIndex, int) {
    UIQuestRow& view = list.Take(*row);
    view.SetData(datas[size_t(dataIndex)], OnRefresh);
    return view;
}
