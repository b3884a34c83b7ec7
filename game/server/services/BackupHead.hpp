// Description of a backup, which the game server keeps beside it: whose it is, and how far that save had come.
#pragma once
#include <fmt/format.h>

#include "game/config/modes/ChapterMode.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/server/BaseUserServerData.hpp"

class BaseRoamingData;

struct BackupHead {
    KEYED("save_id", std::string, saveId);     // of the save it was made from; see BackupOrigin
    KEYED("replaces", std::string, replaces);  // the Id of another save's backup that it may replace
    KEYED("time", int64_t, time);
    KEYED("chapter", int, chapter);
    KEYED("mode", ChapterMode, mode);
    KEYED("stage", int, stage);
    KEYED("heroes", std::vector<UnitType>, heroes);

    static BackupHead Of(BaseRoamingData& save);  // as it is now
    std::string Id() const { return fmt::format("{} {}", saveId, time); }
    std::string Describe() const;          // for the player: date, stage and heroes
    std::string DescribeProgress() const;  // without the date
    bool CheckReply() const;
    bool operator==(const BackupHead&) const = default;
};
using BackupHeads = std::vector<BackupHead>;
