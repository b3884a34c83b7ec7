/*
 * Binds a reusable row to a quest and moves its subscription along with it.
 */
#include "game/liveops/rows/UIQuestRow.hpp"

void UIQuestRow::SetData(std::shared_ptr<IQuest> quest, Action<> listRefresh, int level) {
    // Must come before `data` changes, or the row would stay subscribed to its former quest.
    StopListening();
    data = std::move(quest);
    onRefresh = std::move(listRefresh);
    index = level;
    // A hidden row subscribes later, in OnEnable.
    if (IsActive()) Listen();
    Refresh();
}

void UIQuestRow::Listen() {
    if (data) data->OnRefresh += {this, &UIQuestRow::HandleOnRefresh};
}
void UIQuestRow::StopListening() {
    if (data) data->OnRefresh.Remove(*this);
}

void UIQuestRow::HandleOnRefresh() {
    Action<> tellList = onRefresh;  // copied, since the call may give this row another quest
    tellList();
    Refresh();
}
