#pragma once
#include "engine/core/Action.hpp"
#include "game/server/GameClientCode.hpp"

// Receives the result of a server call, once. Even with SUCCESS a record may be missing.
template <class T> using ServerCallback = Action<GameClientCode, const T&>;

inline bool IsSuccess(GameClientCode code) { return code == GameClientCode::SUCCESS; }
