// Shows a text. By default it shrinks to stay inside its widget, so that translations fit.
#pragma once
#include "engine/ui/Theme.hpp"
#include "engine/ui/WidgetPart.hpp"

struct COMPONENT_BASE(Label, WidgetPart) {
    FIELD(std::string, text);
    FIELD(StyleRef<TextStyle>, style);
    FIELD(Tint, color);  // factor for the style's colour
    FIELD(TextAlign, align, TextAlign::Center);
    FIELD(TextFit, fit, TextFit::Shrink);
    FIELD(bool, readsMarkup, true);  // disable it for text typed by players
    int visibleLetters = -1;         // number of letters shown, for texts that are typed out; -1: all

    void SetText(std::string_view value);
    void SetStyle(StyleRef<TextStyle> value);
    int Length();             // number of letters
    float PenAt(int letter);  // distance of a letter from the widget's left side

    Vector2 Measure(Vector2 room, Vector2 given) override;
    void Draw(const Pen& pen) override;

private:
    void Changed();
    void LayOut(Vector2 room);
    Vector2 Corner();
    TextLayout layout;
    bool isLaidOut = false;
};
