/*
 * Describes the fields of Vector2 and Rect for generic reading and writing, converts colors to and
 * from hexadecimal text, and builds and inverts 2D transforms.
 */
#include "engine/core/Math.hpp"

#include <charconv>
#include <cstddef>

template <> const FieldList& FieldsOf<Vector2>() {
    static const FieldList fields{{"x", offsetof(Vector2, x), &TypeOf<float>(), Wiring::None},
                                  {"y", offsetof(Vector2, y), &TypeOf<float>(), Wiring::None}};
    return fields;
}
template <> const FieldList& FieldsOf<Rect>() {
    static const FieldList fields{{"x", offsetof(Rect, x), &TypeOf<float>(), Wiring::None},
                                  {"y", offsetof(Rect, y), &TypeOf<float>(), Wiring::None},
                                  {"width", offsetof(Rect, width), &TypeOf<float>(), Wiring::None},
                                  {"height", offsetof(Rect, height), &TypeOf<float>(), Wiring::None}};
    return fields;
}

std::optional<Color> Color::FromText(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    unsigned value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    // Accepting only 6 or 8 digits also ensures that the value fits into 32 bits.
    if (error != std::errc() || end != text.data() + text.size() || (text.size() != 6 && text.size() != 8)) return std::nullopt;
    // Without alpha digits the color is opaque: ff8000 becomes ff8000ff.
    if (text.size() == 6) value = value << 8 | 0xFF;
    auto part = [value](int shift) { return float(value >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

std::string Color::ToText() const {
    std::string text;
    for (float part : {r, g, b, a}) {
        // Adding 0.5 rounds to the nearest step: 0.5 gives 127.5 + 0.5 = 128, written as 80.
        int value = int(Clamp(part, 0, 1) * 255 + 0.5f);
        text += "0123456789abcdef"[value >> 4];
        text += "0123456789abcdef"[value & 15];
    }
    return text.ends_with("ff") ? text.substr(0, 6) : text;
}

Transform Transform::Of(Vector2 position, float degrees, Vector2 scale) {
    // Avoids the trigonometry when nothing is rotated.
    if (degrees == 0) return {scale.x, 0, 0, scale.y, position};
    float angle = degrees / 57.29577951f, c = std::cos(angle), s = std::sin(angle);
    return {c * scale.x, s * scale.x, -s * scale.y, c * scale.y, position};
}

Transform Transform::Inverse() const {
    float area = xx * yy - xy * yx;
    // A scale of 0 on either axis cannot be undone, so only the shift is reversed.
    if (area == 0) return {1, 0, 0, 1, -origin};
    Transform inverse{yy / area, -xy / area, -yx / area, xx / area, {}};
    // Turn is called on the inverse, so its four factors must be set before its origin.
    inverse.origin = -inverse.Turn(origin);
    return inverse;
}
