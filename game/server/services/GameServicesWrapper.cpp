#include "game/server/services/GameServicesWrapper.hpp"

REGISTER(GameServicesWrapper);
