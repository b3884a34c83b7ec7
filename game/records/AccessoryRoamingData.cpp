/*
 * Registers the equipment record, whose one method is defined inline.
 */
#include "game/records/AccessoryRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(AccessoryRoamingData);
