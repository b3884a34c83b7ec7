/*
 * Builds a text in one pass over its format, copying letters and replacing placeholders by values.
 * FormatText first selects the singular or plural, then finds each argument by its index and has
 * ToText render it; patterns of zeros are handled by Draw. An invalid pattern comes back as an
 * empty optional, which FormatText turns into an exception that quotes the format.
 */
#include "game/core/text/TextFormat.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

// Formats a number by a pattern such as "00.0", whose zeros stand for digits: at least two before the point, and exactly
// one after it.
static std::optional<std::string> Draw(double number, std::string_view picture) {
    size_t point = std::min(picture.find('.'), picture.size());
    std::string_view whole = picture.substr(0, point), decimals = picture.substr(std::min(point + 1, picture.size()));
    for (std::string_view part : {whole, decimals})
        if (part.find_first_not_of('0') != part.npos) return std::nullopt;
    double scale = std::pow(10, decimals.size());
    // Rounds halves away from zero before formatting, since fmt alone would round 2.5 to the even
    // 2 instead of 3.
    std::string text = fmt::format("{:.{}f}", std::round(std::abs(number) * scale) / scale, decimals.size());
    size_t digits = std::min(text.find('.'), text.size());
    if (digits < whole.size()) text.insert(0, whole.size() - digits, '0');
    // The sign goes before the padding, so -7 as "00" gives -07. A number that rounds to zero
    // loses it: -0.04 as "0.0" gives 0.0.
    return number < 0 && text.find_first_not_of("0.") != std::string::npos ? "-" + text : text;
}

std::optional<std::string> TextArgument::ToText(std::string_view picture) const {
    // Texts ignore the pattern.
    if (const std::string* text = std::get_if<std::string>(&value)) return *text;
    const int64_t* whole = std::get_if<int64_t>(&value);
    double number = whole ? double(*whole) : double(std::get<float>(value));
    if (picture.empty()) return whole ? std::to_string(*whole) : fmt::format("{:.7g}", number);
    // Groups thousands: -1500 gives -1,500. A float with "N0" goes on to Draw, which rejects it.
    if (picture == "N0" && whole) return fmt::format("{}{}", *whole < 0 ? "-" : "", fmt::group_digits(std::abs(*whole)));
    if (!picture.starts_with('d') && !picture.starts_with('D')) return Draw(number, picture);
    size_t digits = 0;
    const char* end = picture.data() + picture.size();
    std::from_chars_result read = std::from_chars(picture.data() + 1, end, digits);
    // A bare "d" leaves `digits` at 0 and counts as one digit. With "d4" the pattern becomes
    // "0000", and 42 gives 0042.
    if (!whole || read.ptr != end || digits > 99) return std::nullopt;
    return Draw(number, std::string(std::max<size_t>(digits, 1), '0'));
}

const int64_t* TextArguments::FirstWholeNumber() const {
    for (const TextArgument& argument : all)
        if (const int64_t* number = argument.WholeNumber()) return number;
    return nullptr;
}

// Returns the singular or the plural of a text that has both.
static std::string_view ForQuantity(std::string_view text, int64_t quantity) {
    constexpr std::string_view bar = " | ";
    size_t end = text.find(bar);
    if (end == text.npos) return text;
    return quantity == 1 ? text.substr(0, end) : text.substr(end + bar.size());
}

std::string FormatText(std::string_view format, const TextArguments& arguments) {
    const int64_t* quantity = arguments.FirstWholeNumber();
    // Without a whole number the quantity is 0, which selects the plural.
    format = ForQuantity(format, quantity ? *quantity : 0);
    // Always throws, so the code after each check can rely on what was checked.
    auto fail = [&](const char* why) { throw std::invalid_argument(fmt::format("{}: \"{}\"", why, format)); };
    std::string text;
    for (size_t at = 0; at < format.size(); at++) {
        char letter = format[at];
        if (letter != '{' && letter != '}') {
            text += letter;
            continue;
        }
        // Doubled braces must be handled first; a brace that gets past this opens a placeholder or
        // is stray.
        if (at + 1 < format.size() && format[at + 1] == letter) {
            text += letter;
            at++;
            continue;
        }
        size_t end = format.find('}', at);
        if (letter == '}' || end == std::string_view::npos) fail("a stray brace");
        std::string_view inside = format.substr(at + 1, end - at - 1);
        size_t index = 0;
        const char* stop = inside.data() + inside.size();
        std::from_chars_result read = std::from_chars(inside.data(), stop, index);
        if (read.ec != std::errc() || (read.ptr != stop && *read.ptr != ':')) fail("not a placeholder");
        const TextArgument* argument = arguments.At(index);
        if (!argument) fail("a value that was not given");
        std::optional<std::string> shown =
            argument->ToText(read.ptr == stop ? "" : inside.substr(size_t(read.ptr - inside.data()) + 1));
        if (!shown) fail("no such picture of a number");
        text += *shown;
        at = end;
    }
    return text;
}
