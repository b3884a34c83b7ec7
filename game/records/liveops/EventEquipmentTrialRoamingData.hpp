// The trial battles of new equipment sets.
#pragma once
#include "game/records/saving/ISaveRoamingData.hpp"

struct EquipmentTrialUserData {
    KEYED("00", int, setId);
    KEYED("02", bool, isClaimed);  // whether the reward for the trial battle was claimed

    void Claim();
};

class EventEquipmentTrialRoamingData : public RoamingData<EventEquipmentTrialRoamingData> {
public:
    KEYED("00", std::vector<std::shared_ptr<EquipmentTrialUserData>>, equipmentTrials);
    EquipmentTrialUserData& GetEquipmentTrial(int setId);
};
