// Vectors, rectangles, colours and transforms. World units are metres, y points up, angles are in degrees counter-clockwise.
#pragma once
#include <cmath>

#include "engine/core/Type.hpp"

struct Vector2 {
    float x = 0, y = 0;
    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}
    constexpr bool operator==(const Vector2&) const = default;
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float f) { return {a.x * f, a.y * f}; }
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 other) { return *this = *this + other; }
    constexpr Vector2& operator-=(Vector2 other) { return *this = *this - other; }
    constexpr Vector2& operator*=(float f) { return *this = *this * f; }
    float Length() const { return std::sqrt(x * x + y * y); }
    // The zero vector has no direction, so it comes back as the zero vector instead of being
    // divided by 0.
    Vector2 Normalized() const {
        float length = Length();
        return length > 0 ? *this * (1 / length) : Vector2();
    }
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    constexpr bool operator==(const Rect&) const = default;
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Contains(Vector2 point) const {
        // The left and bottom edges belong to the rectangle, the right and top ones do not, so
        // neighbours do not both claim their common edge. With x = 0 and width = 2, 0 is inside
        // and 2 is not; a width or height of 0 contains nothing.
        return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
    }
};

constexpr float Clamp(float value, float least, float most) { return value < least ? least : value > most ? most : value; }
// The share is not clamped: Lerp(2, 6, 0.5) is 4, and Lerp(2, 6, 1.5) runs past the end to 8.
constexpr float Lerp(float from, float to, float share) { return from + (to - from) * share; }
constexpr Vector2 Lerp(Vector2 from, Vector2 to, float share) { return from + (to - from) * share; }

// Red, green, blue and opacity, each from 0 to 1. In files: "ffcc00" or "ffcc0080".
struct Color {
    float r, g, b, a;
    constexpr Color() : Color(1, 1, 1) {}
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    constexpr bool operator==(const Color&) const = default;
    friend constexpr Color operator*(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    static std::optional<Color> FromText(std::string_view text);  // the text may begin with "#"
    std::string ToText() const;
};
constexpr Color Lerp(const Color& from, const Color& to, float share) {
    return {Lerp(from.r, to.r, share), Lerp(from.g, to.g, share), Lerp(from.b, to.b, share), Lerp(from.a, to.a, share)};
}

// A 2D transform: translation, rotation, scale and mirroring.
struct Transform {
    float xx = 1, xy = 0, yx = 0, yy = 1;  // (xx, xy) is the x axis after the transform, (yx, yy) the y axis
    Vector2 origin;

    static Transform Of(Vector2 position, float degrees, Vector2 scale);
    constexpr bool operator==(const Transform&) const = default;
    constexpr Vector2 operator*(Vector2 point) const {
        return {xx * point.x + yx * point.y + origin.x, xy * point.x + yy * point.y + origin.y};
    }
    // Leaves out the origin, since a direction has no place that a translation could shift.
    constexpr Vector2 Turn(Vector2 direction) const {
        return {xx * direction.x + yx * direction.y, xy * direction.x + yy * direction.y};
    }
    // Applies `inner` first and this transform second, so the order matters: a child's world
    // transform is the parent's times its own. The inner origin is a point, so it also takes this
    // transform's translation.
    constexpr Transform operator*(const Transform& inner) const {
        return {xx * inner.xx + yx * inner.xy, xy * inner.xx + yy * inner.xy, xx * inner.yx + yx * inner.yy,
                xy * inner.yx + yy * inner.yy, *this * inner.origin};
    }
    Transform Inverse() const;  // if the scale is 0: the inverse of the translation only
    // Measures where the x axis points: xx = 0, xy = 1 gives 90. Mirroring along x shows up as a
    // half turn: xx = -1, xy = 0 gives 180.
    float Degrees() const { return std::atan2(xy, xx) * 57.29577951f; }
    // The determinant is negative if one axis is flipped: xx = -1, yy = 1 gives -1. Flipping both
    // gives 1, which is just a half turn.
    bool IsMirrored() const { return xx * yy - xy * yx < 0; }
};

template <> const FieldList& FieldsOf<Vector2>();
template <> const FieldList& FieldsOf<Rect>();
