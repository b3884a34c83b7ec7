/*
 * Converts between seconds in UTC and ISO 8601 text.
 */
#include "game/server/IsoTime.hpp"

#include <ctime>

std::optional<IsoTime> IsoTime::FromText(std::string_view text) {
    std::tm parts = {};
    // Parsing stops after the seconds, so a fraction as in "16:50:09.123Z" is dropped.
    if (!strptime(std::string(text).c_str(), "%Y-%m-%dT%H:%M:%S", &parts)) return std::nullopt;
    return IsoTime{timegm(&parts)};
}

std::string IsoTime::ToText() const {
    std::time_t time = seconds;
    std::tm parts = {};
    gmtime_r(&time, &parts);
    char text[64];
    return {text, std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%SZ", &parts)};
}
