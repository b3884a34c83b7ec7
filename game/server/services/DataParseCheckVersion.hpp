#pragma once
#include "game/server/BaseUserServerData.hpp"

// The reply with the game server's time.
struct DataParseCheckVersion {
    KEYED("time_seconds", int64_t, timeSeconds);  // 0: use the device's time
    KEYED("language_code", std::string, languageCode);

    // The earliest time to accept. The clock of a computer with an empty battery starts in 1970 or 2000.
    static constexpr int64_t earliest = 1'600'000'000;
    bool CheckReply() const { return timeSeconds == 0 || (timeSeconds >= earliest && IsPlausibleTime(timeSeconds)); }
};
