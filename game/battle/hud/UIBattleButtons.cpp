#include "game/battle/hud/UIBattleButtons.hpp"

#include <algorithm>

#include "engine/app/WindowInput.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Widget.hpp"
#include "game/records/EditControllerPrefsData.hpp"

REGISTER(UIBattleButtons);

void UIBattleButtons::SetData(const EditControllerPrefsData& layout) {
    isBig = layout.isBigSize;
    for (size_t i = 0; i < buttons.size(); i++) {
        bool isSaved = i < layout.editButtons.size();
        chosen[i] = isSaved ? Vector2(layout.editButtons[i].x, layout.editButtons[i].y) : Vector2();
    }
    Arrange();
}

void UIBattleButtons::SetInRow(bool value) {
    if (std::exchange(isInRow, value) != value) Arrange();
}
void UIBattleButtons::SetSize(bool value) {
    isBig = value;
    Arrange();
}

float UIBattleButtons::WantedScale() const {
    return (isBig ? 1.2f : 1) * (WindowInput::device == InputDevice::Touch ? 1 : mouseScale);
}

// Arranges the buttons again when the window's size, the size of the buttons or the input device has changed.
void UIBattleButtons::OnUpdate(Hook) {
    if (placedIn != Get<Widget>()->Area() || scale != WantedScale()) Arrange();
}

void UIBattleButtons::Arrange() {
    placedIn = Get<Widget>()->Area();
    scale = WantedScale();
    if (isInRow) return LineUp();
    for (size_t i = 0; i < buttons.size(); i++) Place(i, chosen[i]);
    Separate();
}

void UIBattleButtons::LineUp() {
    RowPlace->Settle();
    for (size_t i = 0; i < buttons.size(); i++) {
        buttons[i]->Get<Widget>()->Settle();
        auto seat = std::find(row.begin(), row.end(), buttons[i]);
        float step = float(seat - row.begin()) - float(row.size() - 1) / 2;
        Put(i, RowPlace->Object().LocalPosition() + Vector2(step * rowStep, seat == row.end() ? -500 : 0), rowScale);
    }
}

// Returns buttons that overlap others to their default places. Buttons can overlap at the edge of the area after they were
// enlarged, or if their layout was saved in a wider window.
void UIBattleButtons::Separate() {
    for (size_t pass = 0; pass < buttons.size(); pass++)
        for (size_t i = 0; i < buttons.size(); i++)
            if (IsOverAnother(i)) Place(i, {});
}

void UIBattleButtons::Highlight(int button) {
    for (size_t i = 0; i < buttons.size(); i++) buttons[i]->Get<Widget>()->opacity = button < 0 || button == int(i) ? 1 : 0.4f;
}

int UIBattleButtons::Find(Vector2 screenPoint) const {
    for (size_t i = 0; i < buttons.size(); i++)
        if (buttons[i]->Get<Widget>()->Contains(screenPoint)) return int(i);
    return -1;
}

bool UIBattleButtons::IsOverAnother(size_t button) const {
    auto radius = [](const SceneObject& object) { return object.Get<Widget>()->Size().x / 2 * object.LocalScale().x; };
    const SceneObject& own = *buttons[button];
    return std::any_of(buttons.begin(), buttons.end(), [&](const Ref<SceneObject>& other) {
        return other != &own && (other->Position() - own.Position()).Length() < radius(own) + radius(*other);
    });
}

void UIBattleButtons::Move(size_t button, Vector2 offset) {
    chosen[button] = offset;
    Place(button, offset);
}

// Scales the distance from the lower right corner with the button, so that larger buttons do not overlap. The middle of each
// button stays within the widget's area, also for a layout saved in a taller or wider window.
void UIBattleButtons::Place(size_t button, Vector2 offset) {
    SceneObject& object = *buttons[button];
    object.Get<Widget>()->Settle();
    Rect area = Get<Widget>()->Area();
    Vector2 corner{area.x + area.width, area.y}, home = object.LocalPosition() - shifts[button];
    Vector2 wanted = corner + (home + offset - corner) * scale;
    Vector2 place{Clamp(wanted.x, area.x, corner.x), Clamp(wanted.y, corner.y, corner.y + area.height)};
    offsets[button] = offset + (place - wanted) * (1 / scale);
    Put(button, place, scale);
}

void UIBattleButtons::Put(size_t button, Vector2 place, float size) {
    SceneObject& object = *buttons[button];
    shifts[button] += place - object.LocalPosition();
    object.SetLocalPosition(place);
    // In the row for keys and pads, the picture of the key keeps its size. Elsewhere it is hidden, since it would cover the
    // dots that stand for charges.
    if (SceneObject* key = object.Find("Key")) key->SetLocalScale(Vector2(1, 1) * (isInRow ? 1 / size : 0));
    Tween::Scale(object, {size, size}, 0).Kill(true);  // ends the pulse of a tutorial hint, which would restore the old size
}

void UIBattleButtons::MoveTo(size_t button, Vector2 place) {
    Move(button, offsets[button] + (place - buttons[button]->Position()) * (1 / scale));
    chosen[button] = offsets[button];  // the player's choice, limited to the area
}
