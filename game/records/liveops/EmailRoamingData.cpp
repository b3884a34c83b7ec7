#include "game/records/liveops/EmailRoamingData.hpp"

#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(EmailRoamingData);
