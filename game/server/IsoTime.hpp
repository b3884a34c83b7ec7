#pragma once
#include <cstdint>
#include <optional>
#include <string>

// A time in UTC, sent in JSON as ISO 8601 text: "2026-12-26T16:50:09Z".
struct IsoTime {
    int64_t seconds = 0;
    static constexpr int64_t latest = 253402300799;  // the end of the year 9999

    static std::optional<IsoTime> FromText(std::string_view text);
    std::string ToText() const;
};
