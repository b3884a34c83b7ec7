/*
 * Listens for input only while active, so that a press or key hides the box, and places it beside
 * a target when asked.
 */
#include "engine/ui/Tooltip.hpp"

#include "engine/drawing/Screen.hpp"

REGISTER(Tooltip);

void Tooltip::OnEnable(Hook) {
    Input::OnPointer += {this, &Tooltip::HandlePointer};
    Input::OnKey += {this, &Tooltip::HandleKey};
}
void Tooltip::OnDisable(Hook) {
    Input::OnPointer -= {this, &Tooltip::HandlePointer};
    Input::OnKey -= {this, &Tooltip::HandleKey};
}
void Tooltip::HandlePointer(const PointerEvent& event) {
    if (event.kind == PointerEvent::Press) SetActive(false);
}
void Tooltip::HandleKey(Key, bool isDown) {
    if (isDown) SetActive(false);
}

// Shows the tooltip above the target if there is room, else below it, and always inside the screen.
void Tooltip::ShowAt(Widget& target) {
    // This comes first because `Below` lists only active children, so a parent could not place a
    // hidden tooltip before its area is read.
    SetActive(true);
    Rect area = target.Area(), own = widget->Area();
    const Transform& place = target.Object().World();
    Vector2 low = place * Vector2(area.x, area.y), high = place * Vector2(area.x + area.width, area.y + area.height);
    Vector2 half{own.width / 2, own.height / 2}, middle{(low.x + high.x) / 2, high.y + gap + half.y};
    if (middle.y + half.y > Screen::Size().y) middle.y = low.y - gap - half.y;
    // On a screen 400 wide, a box 100 wide keeps its middle between 62 and 338.
    middle.x = Clamp(middle.x, half.x + 12, Screen::Size().x - half.x - 12);
    SetPosition(middle);
}
