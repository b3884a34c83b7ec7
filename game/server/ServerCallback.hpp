#pragma once
#include "engine/core/Answer.hpp"
#include "game/server/GameClientCode.hpp"

// Receives the result of a server call, once, unless the screen that asked has closed. Even with SUCCESS a record may be missing.
template <class T> using ServerCallback = Answer<GameClientCode, const T&>;

inline bool IsSuccess(GameClientCode code) { return code == GameClientCode::SUCCESS; }

// Whether the game server has decided. Otherwise it was not reached, has failed, or somebody else answered, such as the sign-in
// page of a hotel: what was asked is still open, and is asked again later.
inline bool IsAnswered(GameClientCode code) {
    using enum GameClientCode;
    return code != SERVER_MAINTAIN && code != ERROR_PARAM && code != FAIL && code != DATABASE_ERROR &&
        code != INTERNAL_SERVER_ERROR;
}
