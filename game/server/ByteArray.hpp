#pragma once
#include <optional>
#include <string>

// Bytes that JSON carries as Base64 text.
struct ByteArray {
    std::string bytes;

    // Returns an empty array if the text is not Base64, and never nullopt: the JSON reader would then log the text, which can
    // be a whole save.
    static std::optional<ByteArray> FromText(std::string_view text);
    std::string ToText() const;
};
