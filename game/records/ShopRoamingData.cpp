/*
 * Registers the shop record, whose class adds no stored fields.
 */
#include "game/records/ShopRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(ShopRoamingData);
