/*
 * Applies the REGISTER macro to GameServicesWrapper, which the included header provides.
 */
#include "game/server/GameServicesWrapper.hpp"

REGISTER(GameServicesWrapper);
