#pragma once
#include "game/items/GradeType.hpp"
#include "game/records/ISaveRoamingData.hpp"

// The equipment that the player owns.
class AccessoryRoamingData : public RoamingData<AccessoryRoamingData> {
public:
    int GetGradeCache(GradeType) const { return 0; }  // how many pieces of that grade; there are none yet
};
