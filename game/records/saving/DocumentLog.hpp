#pragma once
#include <fmt/core.h>

#include <string>

// What test builds log of a stored document. The token in the settings opens the player's account, and stands in no log.
inline std::string DocumentForLog(const std::string& key, const std::string& text) {
    return key == "SettingRoammingData" ? fmt::format("<{} characters>", text.size()) : text;
}
