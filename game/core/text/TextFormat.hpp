// Puts values into texts: "Stage {0}: {1} of {2}". A number may have a format: "{0:00}" gives 07, "{0:0.0}" 2.5, "{0:d4}" 0042.
// "{{" and "}}" stand for braces. "{0} point | {0} points" has a singular and a plural, which the first whole number selects.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

class TextArgument {
public:
    TextArgument(int number) : value(int64_t(number)) {}
    TextArgument(int64_t number) : value(number) {}
    TextArgument(float number) : value(number) {}
    TextArgument(std::string text) : value(std::move(text)) {}
    TextArgument(std::string_view text) : value(std::string(text)) {}
    TextArgument(const char* text) : value(std::string(text)) {}
    // Returns no value if `picture` is an invalid format.
    std::optional<std::string> ToText(std::string_view picture) const;
    const int64_t* WholeNumber() const { return std::get_if<int64_t>(&value); }

private:
    std::variant<int64_t, float, std::string> value;
};

class TextArguments {
public:
    TextArguments() = default;
    TextArguments(std::initializer_list<TextArgument> all) : all(all) {}
    TextArguments(const std::vector<std::string>& texts) : all(texts.begin(), texts.end()) {}
    const TextArgument* At(size_t index) const { return index < all.size() ? &all[index] : nullptr; }
    const int64_t* FirstWholeNumber() const;

private:
    std::vector<TextArgument> all;
};

// Throws std::invalid_argument for an unmatched brace, an invalid placeholder or a missing value.
std::string FormatText(std::string_view format, const TextArguments& arguments);
