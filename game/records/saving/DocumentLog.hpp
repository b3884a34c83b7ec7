#pragma once
#include <fmt/core.h>

#include <string>

// The text to log for a stored document. Settings are reduced to their length, since they contain the account's token.
inline std::string DocumentForLog(const std::string& key, const std::string& text) {
    return key == "SettingRoammingData" ? fmt::format("<{} characters>", text.size()) : text;
}
