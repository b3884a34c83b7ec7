// Progress bars and sliders, which show a fraction.
#pragma once
#include "engine/ui/Image.hpp"

// A progress bar. When its value falls, the lost part stays visible in a pale colour for a moment, and then shrinks.
struct COMPONENT_BASE(ProgressBar, WidgetPart) {
    FIELD(StyleRef<BarStyle>, style);
    FIELD(float, value, 1);
    FIELD(int, parts, 1);            // number of parts, which notches separate
    FIELD(float, followTime, 0.4f);  // seconds until the pale part begins to shrink

    void SetValue(float share, bool isAnimated = true);  // from 0 to 1; other values are clamped
    float Shown() const { return shown; }

    Vector2 Measure(Vector2, Vector2) override { return {Widget::all, style->thickness}; }
    void Draw(const Pen& pen) override;
    void OnEnable(Hook) override { shown = value; }
    void OnUpdate(Hook) override;

private:
    float shown = 1;  // end of the pale part, or of the bar while it grows
    double since = 0;
    SpritePart fill, loss;
};

// A bar that the player can drag.
struct COMPONENT_BASE(Slider, WidgetPart) {
    FIELD(StyleRef<BarStyle>, style);
    FIELD(float, value);
    FIELD(float, least);
    FIELD(float, most, 1);
    FIELD(float, step);  // distance between allowed values; 0: any value
    FIELD(bool, interactable, true);

    Action<float> OnChange;  // also raised when code changes the value

    void SetValue(float next);

    Vector2 Measure(Vector2, Vector2) override;
    void Draw(const Pen& pen) override;
    bool TakesTouches() const override { return true; }
    bool TakesFocus() const override { return interactable; }
    bool TakesDrag(Vector2 way) const override { return std::abs(way.x) > std::abs(way.y); }
    void Press(const PointerEvent& event) override { Drag(event, {}); }
    void Drag(const PointerEvent& event, Vector2 moved) override;
    bool Step(Vector2 way) override;

private:
    SpritePart fill;
    float Share() const { return most > least ? Clamp((value - least) / (most - least), 0, 1) : 0; }
};
