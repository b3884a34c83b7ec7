// Slides the sides of a screen in from its edges and out again: its children "Top", "Right", "Bottom" and "Left", as far as it
// has them.
#pragma once
#include "engine/tween/Tween.hpp"

struct COMPONENT_BASE(UIEffectPanelSlide, Component) {
    FIELD(float, timeSlideIn, 0.5f);
    FIELD(float, timeSlideOut, 0.2f);

    // In real time, since pauses begin and end with it. The callback runs when the time is up, even if another slide has begun
    // meanwhile; with force, at once.
    void ShowIn(Action<> callback = {}, bool force = false) { Slide(0, force ? 0 : timeSlideIn, std::move(callback)); }
    void ShowOut(Action<> callback = {}, bool force = false) { Slide(1, force ? 0 : timeSlideOut, std::move(callback)); }

    void OnLateUpdate(Hook) override;

private:
    void Slide(float to, float time, Action<> callback);
    Routine CallAfter(float time, Action<> callback);
    float away = 0;  // 1: beyond the edges
    Vector2 placed;  // how far the sides stand from their places now
};
