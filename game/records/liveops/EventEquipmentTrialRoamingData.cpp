/*
 * Finds a trial by its set id, adding a record on the first request, and saves once its reward is
 * marked as claimed.
 */
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"

#include "game/core/GetOrCreate.hpp"
#include "game/records/BaseRoamingData.hpp"

EquipmentTrialUserData& EventEquipmentTrialRoamingData::GetEquipmentTrial(int setId) {
    return GetOrCreate(equipmentTrials, &EquipmentTrialUserData::setId, setId);
}
void EquipmentTrialUserData::Claim() {
    isClaimed = true;
    PlayerSave().EventEquipmentTrialRoamingData().SaveData(false, false);
}
