#include "game/battle/hud/UIBattleButtons.hpp"

#include "engine/ui/Widget.hpp"
#include "game/records/EditControllerPrefsData.hpp"

REGISTER(UIBattleButtons);

void UIBattleButtons::SetData(const EditControllerPrefsData& layout) {
    SetSize(layout.isBigSize);
    for (size_t i = 0; i < buttons.size(); i++) {
        bool isSaved = i < layout.editButtons.size();
        Move(i, isSaved ? Vector2(layout.editButtons[i].x, layout.editButtons[i].y) : Vector2());
    }
}

void UIBattleButtons::SetSize(bool isBig) {
    for (const Ref<SceneObject>& button : buttons) button->SetLocalScale(isBig ? Vector2(1.2f, 1.2f) : Vector2(1, 1));
}

void UIBattleButtons::Highlight(int button) {
    for (size_t i = 0; i < buttons.size(); i++) buttons[i]->Get<Widget>()->opacity = button < 0 || button == int(i) ? 1 : 0.4f;
}

int UIBattleButtons::Find(Vector2 screenPoint) const {
    for (size_t i = 0; i < buttons.size(); i++)
        if (buttons[i]->IsActive() && buttons[i]->Get<Widget>()->Contains(screenPoint)) return int(i);
    return -1;
}

void UIBattleButtons::Move(size_t button, Vector2 offset) {
    SceneObject& object = *buttons[button];
    object.SetLocalPosition(object.LocalPosition() + offset - std::exchange(offsets[button], offset));
}
