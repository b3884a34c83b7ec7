// The named styles and colours of all widgets, from content/UI/Theme.txt. Layouts refer to them: "style=title", "color=gold".
#pragma once
#include "engine/text/Text.hpp"
#include "engine/ui/Length.hpp"

// A colour by its name in the theme, or as "ffcc00".
struct Tint : Color {
    constexpr Tint() = default;
    constexpr Tint(Color color) : Color(color) {}
    static std::optional<Tint> FromText(std::string_view text);
};

struct ButtonStyle {
    FIELD(SpriteRef, face);
    FIELD(SpriteRef, pressed);   // empty: the normal face is darkened
    FIELD(SpriteRef, inactive);  // empty: the normal face is greyed
    FIELD(SpriteRef, chosen);
    FIELD(std::string, text, "button");  // style of the button's text
    FIELD(std::string, chosenText);      // style of the text while the button is chosen; inactiveText: while it is inactive
    FIELD(std::string, inactiveText);
    FIELD(float, icon);            // width of the icon; 0: the icon's own size
    FIELD(Vector2, size, 64, 60);  // minimum size
    FIELD(Edges, pad);             // margins around the content
    FIELD(float, sink);            // how far the button and its content move down while it is pressed
    FIELD(std::string, sound, "Button");
    FIELD(bool, isMain);  // the keyboard focus starts at a button of this style
};

struct BarStyle {
    FIELD(SpriteRef, track);
    FIELD(SpriteRef, fill);
    FIELD(SpriteRef, loss);                 // the pale part for lost progress
    FIELD(SpriteRef, notch);                // picture between two parts of the bar
    FIELD(SpriteRef, knob);                 // knob of a slider
    FIELD(Edges, rim, 3.f, 3.f, 3.f, 3.f);  // width of the track's border around the fill
    FIELD(float, thickness, 24);
};

struct Theme {
    using Colors = std::map<std::string, Color>;
    using Texts = std::map<std::string, TextStyle>;
    using Buttons = std::map<std::string, ButtonStyle>;
    using Bars = std::map<std::string, BarStyle>;
    FIELD(Colors, colors);
    FIELD(Texts, texts);
    FIELD(Buttons, buttons);
    FIELD(Bars, bars);
    FIELD(SpriteRef, focus);  // frame around the widget with the keyboard focus
    FIELD(float, pointed);    // how much lighter a widget is while the mouse points at it, from 0 to 1
    FIELD(SpriteRef, list);   // background of a drop-down's list
    FIELD(SpriteRef, scrollThumb);
    FIELD(SpriteRef, scrollTrack);
    FIELD(SpriteRef, stickRing);
    FIELD(SpriteRef, stickKnob);
    FIELD(SpriteRef, stickArrow);
    FIELD(Edges, safe, 48.f, 24.f, 48.f, 24.f);  // margins of the screen that SafeArea keeps free

    static const Theme& Get();
    static void Reload();  // only call it while no widgets exist
    const Texts& All(const TextStyle*) const { return texts; }
    const Buttons& All(const ButtonStyle*) const { return buttons; }
    const Bars& All(const BarStyle*) const { return bars; }
};

// A style by its name in the theme; the default is "usual".
template <class T> class StyleRef {
public:
    StyleRef() = default;
    StyleRef(const T* style) : style(style) {}
    static const T* Find(std::string_view name) {
        const auto& all = Theme::Get().All(static_cast<const T*>(nullptr));
        auto found = all.find(std::string(name));
        return found == all.end() ? nullptr : &found->second;
    }
    static std::optional<StyleRef> FromText(std::string_view name) {
        const T* found = Find(name);
        return found ? std::optional<StyleRef>(found) : std::nullopt;
    }
    std::string ToText() const {
        for (auto& [name, each] : Theme::Get().All(static_cast<const T*>(nullptr)))
            if (&each == style) return name;
        return "";
    }
    const T& operator*() const {
        static const T none;
        if (!style) style = Find("usual");
        return style ? *style : none;
    }
    const T* operator->() const { return &**this; }

private:
    mutable const T* style = nullptr;
};
