#include "game/ui/widgets/UIEffectPanelSlide.hpp"

#include <cmath>

#include "engine/drawing/Screen.hpp"

REGISTER(UIEffectPanelSlide);

void UIEffectPanelSlide::Slide(float to, float time, Action<> callback) {
    Tween slide = Tween::To(*this, &UIEffectPanelSlide::away, to, time).Ease(EaseType::OutCubic).RealTime();
    if (time > 0) {
        CallAfter(time, std::move(callback));
        return;
    }
    slide.Kill(true);
    callback();
}
Routine UIEffectPanelSlide::CallAfter(float time, Action<> callback) {
    co_await RealSeconds(time);
    callback();
}

// Moves the sides relative to their places, since the layout and the screen's size may change during a slide. The steps are
// whole points, so that no rounding errors add up.
void UIEffectPanelSlide::OnLateUpdate(Hook) {
    Vector2 way{std::round(Screen::Size().x * away), std::round(Screen::Size().y * away)};
    Vector2 step = way - std::exchange(placed, way);
    if (step == Vector2()) return;
    const std::pair<const char*, Vector2> sides[] = {
        {"Top", {0, step.y}}, {"Right", {step.x, 0}}, {"Bottom", {0, -step.y}}, {"Left", {-step.x, 0}}};
    for (const auto& [name, offset] : sides)
        if (SceneObject* side = Object().Find(name)) side->SetLocalPosition(side->LocalPosition() + offset);
}
