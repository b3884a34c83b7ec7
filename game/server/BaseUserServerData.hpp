#pragma once
#include "engine/core/Type.hpp"

// A player as the game server and other players know him.
struct BaseUserServerData {
    KEYED("auth_token", std::string, authToken);  // opens the account: of the player himself only, and shown nowhere
    KEYED("player_id", int64_t, playerId);        // given by the server
    KEYED("account", std::string, account);
    KEYED("name", std::string, name);
    KEYED("country_code", std::string, countryCode);
    KEYED("icon_index", int, iconIndex);
    KEYED("level", int, level);
    KEYED("power", int, power);
    KEYED("is_locked", bool, isLocked);
};
