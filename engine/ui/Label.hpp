// A text. It shrinks or wraps rather than leave its widget, so that translations fit.
#pragma once
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Label, WidgetPart) {
    FIELD(std::string, text);
    FIELD(StyleRef<TextStyle>, style);
    FIELD(Tint, color);  // multiplies that of the style
    FIELD(TextAlign, align, TextAlign::Center);
    FIELD(TextFit, fit, TextFit::Shrink);
    FIELD(bool, readsMarkup, true);  // not for what players typed
    int visibleLetters = -1;         // all of them; others for texts that type themselves out

    void SetText(std::string_view value);
    void SetStyle(StyleRef<TextStyle> value);
    int Length();             // letters
    float PenAt(int letter);  // how far from the widget's left side it begins

    Vector2 Measure(Vector2 room, Vector2 given) override;
    void Draw(const Pen& pen) override;

private:
    void Changed();
    void LayOut(Vector2 room);
    Vector2 Corner();
    TextLayout layout;
    bool isLaidOut = false;
};
