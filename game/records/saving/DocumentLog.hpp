#pragma once
#include <fmt/core.h>

#include <string>

// A stored document as test builds may log it: without the token in the settings, which opens the player's account.
inline std::string DocumentForLog(const std::string& key, const std::string& text) {
    return key == "SettingRoammingData" ? fmt::format("<{} characters>", text.size()) : text;
}
