/*
 * Slides the four sides of a panel apart and back. Slide animates `away`, and OnLateUpdate turns
 * its change into movement.
 */
#include "game/ui/UIEffectPanelSlide.hpp"

#include "engine/drawing/Screen.hpp"

REGISTER(UIEffectPanelSlide);

void UIEffectPanelSlide::Slide(float to, float time, const Action<>& callback) {
    Tween slide = Tween::To(*this, &UIEffectPanelSlide::away, to, time).Ease(EaseType::OutCubic).RealTime().Then(callback);
    if (time <= 0) slide.Kill(true);
}

// Moved from where the layout has put them, which may change meanwhile.
void UIEffectPanelSlide::OnLateUpdate(Hook) {
    // Only the change since the last frame is added. From 0.25 to 0.5 on a screen 1000 wide, Right
    // moves by 125.
    float step = away - std::exchange(placed, away);
    if (step == 0) return;
    Vector2 way = Screen::Size() * (step / 2);
    const std::pair<const char*, Vector2> sides[] = {
        {"Top", {0, way.y}}, {"Right", {way.x, 0}}, {"Bottom", {0, -way.y}}, {"Left", {-way.x, 0}}};
    for (const auto& [name, offset] : sides)
        if (SceneObject* side = Object().Find(name)) side->SetLocalPosition(side->LocalPosition() + offset);
}
