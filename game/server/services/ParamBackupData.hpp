#pragma once
#include "engine/core/Type.hpp"
#include "game/server/services/BackupHead.hpp"

class BaseRoamingData;

// A whole save, as sent to and from the game server.
struct ParamBackupData {
    KEYED("auth_token", std::string, AuthToken);
    KEYED("head", std::shared_ptr<BackupHead>, Head);
    KEYED("data", std::shared_ptr<ByteArray>, Data);  // must stay last: PlayerService writes the save at the end of the body

    static ParamBackupData Of(BaseRoamingData& save);
    std::shared_ptr<BaseRoamingData> ParseSave() const;  // makes a separate save object; null when the data is no save
};
