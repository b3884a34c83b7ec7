// Short texts that leap up in the world and fade, such as the numbers of blows. Newer ones push older ones out of their way, so
// that many can be read at once; those of quick blows are smaller, fan out and go sooner. One component shows all of them:
//     Texts + FloatingTexts styles={Physic={text={size=0.4}} PhysicCrit={text={size=0.65 color=ffb52e} turn=6}}
//     texts->Show("1,284", unit.Position(), "PhysicCrit");
#pragma once
#include "engine/drawing/Visual.hpp"
#include "engine/text/Text.hpp"

struct FloatingStyle {
    FIELD(TextStyle, text);  // lengths in metres
    FIELD(float, duration, 0.8f);
    FIELD(float, rise, 0.9f);  // how far it goes
    FIELD(float, spread, 1);   // texts at one place stand beside each other
    FIELD(float, room, 1.5f);  // pushed as far as that, it is gone
    FIELD(float, leap, 1.6f);  // its size when it appears
    FIELD(float, turn);        // degrees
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
        Vector2 drawnAt;
        float pushed, lift;          // up: how far by newer ones, and how much of it is done
        float size, duration, room;  // of the style, or less

        Rect Place() const;  // once it has risen
    };
    bool IsQuick(Vector2 position) const;  // others have just appeared there
    void MakeRoom();
    std::vector<Text> shown, spare;  // layouts keep their memory
    int count = 0;
};
