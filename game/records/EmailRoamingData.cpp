/*
 * Registers the record of the player's mail with the save.
 */
#include "game/records/EmailRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(EmailRoamingData);
