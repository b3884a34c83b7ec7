#pragma once
#include "game/core/SceneSingleton.hpp"

// Stands between signing in and the game server. The game does not start without it.
COMPONENT_BASE(GameServicesWrapper, SceneSingleton<GameServicesWrapper>) {};
