#pragma once
#include <optional>
#include <string>

// Bytes that JSON carries as Base64 text.
struct ByteArray {
    std::string bytes;

    // Returns nothing if the text is not Base64. Does not log this, since the log entry would quote a save.
    static std::optional<ByteArray> FromText(std::string_view text);
    std::string ToText() const;
};
