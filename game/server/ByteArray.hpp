#pragma once
#include <optional>
#include <string>

// Bytes that JSON carries as Base64 text.
struct ByteArray {
    std::string bytes;

    // Text that is no Base64 gives no bytes. It is not reported as a fault, since the report would quote a save.
    static std::optional<ByteArray> FromText(std::string_view text);
    std::string ToText() const;
};
