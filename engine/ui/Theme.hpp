// The look of all widgets by names, from content/UI/Theme.txt. Layouts say "style=title" and "color=gold".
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
    FIELD(SpriteRef, pressed);   // without it the face is darkened
    FIELD(SpriteRef, inactive);  // without it the face is greyed
    FIELD(SpriteRef, chosen);
    FIELD(std::string, text, "button");  // style of its text
    FIELD(std::string, chosenText);      // others while it is chosen or inactive
    FIELD(std::string, inactiveText);
    FIELD(float, icon);            // width of its picture; 0: as it is
    FIELD(Vector2, size, 64, 60);  // at least
    FIELD(Edges, pad);             // round its content
    FIELD(float, sink);            // how far a pressed one goes down with its content
    FIELD(std::string, sound, "Button");
    FIELD(bool, isMain);  // where keys and pad begin
};

struct BarStyle {
    FIELD(SpriteRef, track);
    FIELD(SpriteRef, fill);
    FIELD(SpriteRef, loss);                 // the pale part that follows
    FIELD(SpriteRef, notch);                // between its parts
    FIELD(SpriteRef, knob);                 // of a slider
    FIELD(Edges, rim, 3.f, 3.f, 3.f, 3.f);  // of the track, round the fill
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
    FIELD(SpriteRef, focus);  // round the widget that keys and pad are on
    FIELD(SpriteRef, list);   // behind the words of a drop-down
    FIELD(SpriteRef, scrollThumb);
    FIELD(SpriteRef, scrollTrack);
    FIELD(SpriteRef, stickRing);
    FIELD(SpriteRef, stickKnob);
    FIELD(SpriteRef, stickArrow);
    FIELD(Edges, safe, 48.f, 24.f, 48.f, 24.f);  // kept free at the screen's edges

    static const Theme& Get();
    static void Reload();  // while nothing of the interface exists
    const Texts& All(const TextStyle*) const { return texts; }
    const Buttons& All(const ButtonStyle*) const { return buttons; }
    const Bars& All(const BarStyle*) const { return bars; }
};

// A style by its name in the theme; "usual" when none is named.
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
