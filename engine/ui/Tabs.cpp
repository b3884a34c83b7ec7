/*
 * Keeps one of the child buttons chosen. Clicks and Turn both arrive at Tap, which lets Choose
 * update the buttons and report a change before OnTap is raised.
 */
#include "engine/ui/Tabs.hpp"

REGISTER(Tabs);

Refs<Button> Tabs::All() const {
    Refs<Button> all;
    for (SceneObject* child : Object().Children())
        if (Button* button = child->Get<Button>()) all.Add(*button);
    return all;
}

void Tabs::OnCreate(Hook) {
    int index = 0;
    // Each button keeps the index it gets here, so the order of the children must not change
    // afterwards.
    for (Button& button : All()) button.OnClick += {this, &Tabs::Tap, index++};
}

void Tabs::Tap(int index) {
    Choose(index);
    OnTap(index);
}

Button* Tabs::Turn(int by) {
    Refs<Button> all = All();
    for (int next = chosen + by; next >= 0 && next < all.Count(); next += by)
        if (Button& button = all[next]; button.IsActive() && button.interactable) {
            button.Click();
            return &button;
        }
    return nullptr;
}

void Tabs::Choose(int index) {
    if (chosen == index) return;
    // Set before OnChange, so a listener that chooses the same tab again returns at once.
    chosen = index;
    Show();
    OnChange(index);
}

void Tabs::Show() {
    int index = 0;
    for (Button& button : All()) {
        bool isChosen = index++ == chosen;
        button.SetChosen(isChosen);
        if (SceneObject* mark = button.Object().Find("Mark")) mark->SetActive(isChosen);
    }
}
