#pragma once
#include "game/server/BaseUserServerData.hpp"

// The game server's time.
struct DataParseCheckVersion {
    KEYED("time_seconds", int64_t, timeSeconds);  // 0: take the device's
    KEYED("language_code", std::string, languageCode);

    bool CheckReply() const { return IsPlausibleTime(timeSeconds); }
};
