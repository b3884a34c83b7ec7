/*
 * Turns banner pages by a timer and keeps the arrows and page marks in step with the current page.
 * AutoNext waits, turns one page and ends, so the carousel keeps going only because OnTurnEnd
 * calls Restart.
 */
#include "game/ui/menu/UIPromo.hpp"

REGISTER(UIPromo);

// The timer that turns the pages stops while the player drags a banner, and then starts anew.
void UIPromo::OnCreate(Hook) {
    pages->isRound = true;
    pages->OnPage += {this, &UIPromo::Refresh};
    pages->OnTurnStart += {this, [](UIPromo& self) { self.timer.Stop(); }};
    pages->OnTurnEnd += {this, &UIPromo::Restart};
}
void UIPromo::OnEnable(Hook) {
    Refresh();
    Restart();
}

void UIPromo::Restart() {
    if (IsAutoNext) timer = AutoNext();
}
Routine UIPromo::AutoNext() {
    co_await Seconds(timeAutoNext);
    if (pages->PageCount() > 1) pages->Next();
}

void UIPromo::Refresh() {
    int count = pages->PageCount(), page = pages->Page();
    if (pages->next) pages->next->SetActive(page < count - 1);
    if (pages->previous) pages->previous->SetActive(page > 0);
    if (!paginations) return;
    // Surplus marks are switched off: with five marks and three pages, three stay on. A single
    // page shows none.
    for (int i = 0; SceneObject* mark = paginations->Child(i); i++) {
        mark->SetActive(count > 1 && i < count);
        mark->Get<Widget>()->opacity = i == page ? 1 : 0.4f;
    }
}

void UIPromo::GoToScene(int index) {
    if (index == pages->Page()) return;
    // Starts the wait anew, so that the old one can't turn the page right after this jump.
    Restart();
    pages->GoTo(index);
}
void UIPromo::RemoveChildObject(int index) {
    pages->RemovePage(index);
    Refresh();
}
