/*
 * Converts lengths and margins between layout text and numbers. Parsing is strict: one malformed
 * number makes the whole text invalid, and the caller gets no value.
 */
#include "engine/ui/Length.hpp"

#include <algorithm>
#include <charconv>

#include <fmt/core.h>

static std::optional<float> Number(std::string_view text) {
    float value = 0;
    auto result = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must use up the whole text, so "12x" and an empty text both fail.
    return result.ec == std::errc() && result.ptr == text.data() + text.size() ? std::optional(value) : std::nullopt;
}

std::optional<Length> Length::FromText(std::string_view text) {
    bool isShare = text.ends_with('%');
    // The flag counts as 1 here, which cuts off the percent sign: "50%" leaves "50".
    std::optional<float> number = Number(text.substr(0, text.size() - isShare));
    if (!number) return std::nullopt;
    Length length(*number);
    if (isShare) length.kind = Percent;
    return length;
}
std::string Length::ToText() const { return kind == None ? "" : fmt::format("{}{}", value, kind == Percent ? "%" : ""); }

std::optional<Edges> Edges::FromText(std::string_view text) {
    std::vector<float> all;
    while (!text.empty()) {
        size_t end = std::min(text.find(' '), text.size());
        std::optional<float> number = Number(text.substr(0, end));
        if (!number) return std::nullopt;
        all.push_back(*number);
        // Skips the space too, unless this was the last number. Two spaces in a row leave an empty
        // piece, which is rejected.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    if (all.size() == 1) return Edges{all[0], all[0], all[0], all[0]};
    if (all.size() == 2) return Edges{all[0], all[1], all[0], all[1]};
    return all.size() == 4 ? std::optional(Edges{all[0], all[1], all[2], all[3]}) : std::nullopt;
}
std::string Edges::ToText() const { return fmt::format("{} {} {} {}", left, top, right, bottom); }
