#pragma once
#include "engine/core/Type.hpp"
#include "game/server/ByteArray.hpp"

class BaseRoamingData;

// A whole save on its way to or from the game server.
struct ParamBackupData {
    static constexpr size_t mostText = 16 << 20;
    KEYED("auth_token", std::string, AuthToken);
    KEYED("data", std::shared_ptr<ByteArray>, Data);

    static ParamBackupData Of(BaseRoamingData& save);
    std::shared_ptr<BaseRoamingData> ParseSave() const;  // a new root; null when the data is missing or no save
};
