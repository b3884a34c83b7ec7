// Lengths and margins as written in layouts.
#pragma once
#include "engine/core/Math.hpp"

// A length in points, or as a fraction of the parent: "24", "50%".
struct Length {
    enum Kind { None, Points, Percent } kind = None;
    float value = 0;

    constexpr Length() = default;
    constexpr Length(float points) : kind(Points), value(points) {}
    constexpr bool IsSet() const { return kind != None; }
    constexpr float Of(float whole) const { return kind == Percent ? whole * value / 100 : value; }  // 0 if not set
    static std::optional<Length> FromText(std::string_view text);
    std::string ToText() const;
};

// Margins: "24" for all sides, "24 12" for left and right, top and bottom, or four values for left, top, right and bottom.
struct Edges {
    float left, top, right, bottom;
    constexpr Edges() : Edges(0, 0, 0, 0) {}
    constexpr Edges(float left, float top, float right, float bottom) : left(left), top(top), right(right), bottom(bottom) {}

    constexpr Vector2 Sum() const { return {left + right, top + bottom}; }
    constexpr Rect Inside(Rect box) const {
        return {box.x + left, box.y + bottom, box.width - left - right, box.height - top - bottom};
    }
    static std::optional<Edges> FromText(std::string_view text);
    std::string ToText() const;
};
