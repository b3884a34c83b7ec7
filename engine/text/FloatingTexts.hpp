// Short texts in the world that pop up, rise and fade, such as damage numbers. Newer texts push older ones up, so that many can
// be read at the same time. Texts in quick succession are smaller, spread out and disappear sooner. One component shows all of
// them:
//     Texts + FloatingTexts styles={Physic={text={size=0.4}} PhysicCrit={text={size=0.65 color=ffb52e} turn=6}}
//     texts->Show("1,284", unit.Position(), "PhysicCrit");
#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/text/Text.hpp"

struct FloatingStyle {
    FIELD(TextStyle, text);  // style of the text, with lengths in metres
    FIELD(float, duration, 0.8f);
    FIELD(float, rise, 0.9f);  // distance by which the text rises
    FIELD(float, spread, 1);   // how far texts at the same position are spread sideways
    FIELD(float, room, 1.5f);  // a text that is pushed up by this distance disappears
    FIELD(float, leap, 1.6f);  // scale of a text when it appears
    FIELD(float, turn);        // rotation in degrees
};

struct COMPONENT_BASE(FloatingTexts, Visual) {
    using Styles = std::map<std::string, FloatingStyle>;
    FIELD(Styles, styles);

    FloatingTexts() { layer = SortingLayer::Foreground; }
    void Show(std::string_view text, Vector2 position, const std::string& style);
    int Count() const { return int(shown.size()); }

    void OnUpdate(Hook) override;
    void OnDisable(Hook) override { shown.clear(); }
    void Draw(const Look& above, const DrawOrder& order) override;

private:
    struct Text {
        TextLayout layout;
        const FloatingStyle* style;
        Vector2 position;
        double start;
        Way way;
        Fade fade;
        float pushed, lift;          // how far newer texts push this one up, and how far it has moved already
        float size, duration, room;  // from the style; smaller for texts in quick succession
        Rect area;                   // the text's area once it has risen and been pushed up
    };
    bool IsQuick(Vector2 position) const;  // whether other texts have just appeared near this position
    void MakeRoom();
    std::vector<Text> shown, spare;  // spare: ended texts, reused because their layouts keep their memory
    int count = 0;
};
