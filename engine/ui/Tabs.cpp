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
    for (Button& button : All()) button.OnClick += {this, &Tabs::Tap, index++};
}

void Tabs::Tap(int index) {
    Choose(index);
    OnTap(index);
}

void Tabs::Choose(int index) {
    if (chosen == index) return;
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
