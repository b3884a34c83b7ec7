// Description of a backup, stored beside it on the game server: from which save it was made, and the progress of that save.
#pragma once
#include <fmt/format.h>

#include "game/config/modes/ChapterMode.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/server/BaseUserServerData.hpp"

class BaseRoamingData;

struct BackupHead {
    KEYED("save_id", std::string, saveId);     // id of the save from which the backup was made; see BackupOrigin
    KEYED("replaces", std::string, replaces);  // Id of another save's backup that this one may replace
    KEYED("time", int64_t, time);
    KEYED("chapter", int, chapter);
    KEYED("mode", ChapterMode, mode);
    KEYED("stage", int, stage);
    KEYED("heroes", std::vector<UnitType>, heroes);

    static BackupHead Of(BaseRoamingData& save);  // describes the save as it is now
    std::string Id() const { return fmt::format("{} {}", saveId, time); }
    std::string Describe() const;          // text that describes the backup to the player: date, stage and heroes
    std::string DescribeProgress() const;  // like Describe, but without the date
    bool CheckReply() const;               // false for impossible values: GameClient then refuses the reply
    bool operator==(const BackupHead&) const = default;
};
using BackupHeads = std::vector<BackupHead>;
