// The envelope of every reply of the game server.
#pragma once
#include "engine/core/Type.hpp"
#include "game/server/GameClientCode.hpp"

struct HttpDefaultNoDataParams {
    KEYED("code", GameClientCode, Code);
};

template <class T> struct HttpDefaultParams : HttpDefaultNoDataParams {
    KEYED("data", T, Data);
};
