#pragma once
#include <optional>
#include <string>

// Bytes that JSON carries as Base64 text.
struct ByteArray {
    std::string bytes;

    // Returns an empty array if the text is not Base64, and not nullopt: that would be logged, with a save in the log entry.
    static std::optional<ByteArray> FromText(std::string_view text);
    std::string ToText() const;
};
