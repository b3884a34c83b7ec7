#pragma once
#include "engine/core/Answer.hpp"
#include "game/server/GameClientCode.hpp"

// Receives the result of a server call, once, unless the screen that asked has closed. If T is a pointer, it may be null even
// with SUCCESS.
template <class T> using ServerCallback = Answer<GameClientCode, const T&>;

inline bool IsSuccess(GameClientCode code) { return code == GameClientCode::SUCCESS; }

// Whether the reply really came from the game server. If not, the server was unreachable or has failed, or something else
// answered, such as a hotel's sign-in page. The caller then asks again later.
inline bool IsAnswered(GameClientCode code) {
    using enum GameClientCode;
    return code != SERVER_MAINTAIN && code != ERROR_PARAM && code != FAIL && code != DATABASE_ERROR &&
        code != INTERNAL_SERVER_ERROR;
}
