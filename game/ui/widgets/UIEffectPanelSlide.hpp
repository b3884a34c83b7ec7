// Slides up to four children of a screen in from its edges, and out again. They are named "Top", "Right", "Bottom" and "Left";
// any of them may be missing.
#pragma once
#include "engine/tween/Tween.hpp"

struct COMPONENT_BASE(UIEffectPanelSlide, Component) {
    FIELD(float, timeSlideIn, 0.5f);
    FIELD(float, timeSlideOut, 0.2f);

    // The sides move in real time, so also in a paused game. The callback runs when the time is up, even if another
    // slide has begun meanwhile; with force, it runs at once.
    void ShowIn(Action<> callback = {}, bool force = false) { Slide(0, force ? 0 : timeSlideIn, std::move(callback)); }
    void ShowOut(Action<> callback = {}, bool force = false) { Slide(1, force ? 0 : timeSlideOut, std::move(callback)); }

    void OnLateUpdate(Hook) override;

private:
    void Slide(float to, float time, Action<> callback);
    Routine CallAfter(float time, Action<> callback);
    float away = 0;  // 1: the sides are off the screen
    Vector2 placed;  // how far the sides are away now; x: left and right, y: top and bottom
};
