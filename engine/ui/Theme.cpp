/*
 * Holds the one theme, which is read at the first Get and again after Reload.
 */
#include "engine/ui/Theme.hpp"

#include "engine/core/Data.hpp"

static Theme& Mutable() {
    static Theme theme;
    return theme;
}
static bool isRead = false;

const Theme& Theme::Get() {
    // Set before reading, so a Get during the reading returns the unfinished theme instead of
    // starting over.
    if (!std::exchange(isRead, true)) {
        FromContent("UI/Theme.txt", Mutable());
        for (const auto& [name, color] : Mutable().colors) TextLayout::colorNames[name] = color;
    }
    return Mutable();
}

void Theme::Reload() {
    // Frees the old styles, to which a StyleRef may still point.
    Mutable() = Theme();
    isRead = false;
}

std::optional<Tint> Tint::FromText(std::string_view text) {
    const Theme::Colors& colors = Theme::Get().colors;
    auto found = colors.find(std::string(text));
    // A name in the theme wins over a colour code.
    if (found != colors.end()) return Tint(found->second);
    std::optional<Color> color = Color::FromText(text);
    return color ? std::optional<Tint>(*color) : std::nullopt;
}
