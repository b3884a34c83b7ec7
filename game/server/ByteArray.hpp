#pragma once
#include <optional>
#include <string>

// Bytes that JSON carries as Base64 text.
struct ByteArray {
    std::string bytes;

    // Returns an empty array if the text is not Base64. For nullopt, the JSON reader would log the text: perhaps a whole save.
    static std::optional<ByteArray> FromText(std::string_view text);
    std::string ToText() const;
};
