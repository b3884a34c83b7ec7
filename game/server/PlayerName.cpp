/*
 * Measures and cleans names, walking UTF-8 text but counting UTF-16 units.
 */
#include "game/server/PlayerName.hpp"

#include "engine/text/Text.hpp"

// Characters that names must not contain: control characters, line breaks, changes of the writing direction, invalid ones.
static bool IsControlLetter(char32_t letter) {
    return letter < 0x20 || letter == 0xFFFD || (letter >= 0x7F && letter < 0xA0) || (letter >= 0x200E && letter < 0x2010) ||
        (letter >= 0x2028 && letter < 0x202F) || (letter >= 0x2066 && letter < 0x206A);
}

int PlayerName::Length(std::string_view name) {
    int units = 0;
    // Continuation bytes add 0, other bytes 1, and the first byte of a four-byte character 2, as
    // UTF-16 needs a pair for it.
    for (char byte : name) units += ((byte & 0xC0) != 0x80) + ((byte & 0xF8) == 0xF0);
    return units;
}

std::string PlayerName::Tidy(std::string_view name) {
    std::string tidy;
    for (size_t at = 0, start = 0; at < name.size(); start = at) {
        char32_t letter = NextLetter(name, at);
        std::string_view bytes = name.substr(start, at - start);
        if (IsControlLetter(letter)) continue;
        // With 17 units used, a character of two units does not fit, and the name ends there, with
        // no character split.
        if (Length(tidy) + Length(bytes) > longest) break;
        tidy += bytes;
    }
    return tidy;
}
