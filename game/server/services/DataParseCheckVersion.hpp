#pragma once
#include "game/server/BaseUserServerData.hpp"

// The game server's time.
struct DataParseCheckVersion {
    KEYED("time_seconds", int64_t, timeSeconds);  // 0: take the device's
    KEYED("language_code", std::string, languageCode);

    // A computer whose clock has lost its battery starts in 1970 or 2000. Records must not take that for a new day.
    static constexpr int64_t earliest = 1'600'000'000;
    bool CheckReply() const { return timeSeconds == 0 || (timeSeconds >= earliest && IsPlausibleTime(timeSeconds)); }
};
