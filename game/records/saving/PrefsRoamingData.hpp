// State that belongs to the device, not to the player: backups leave it out, and restores do not change it.
#pragma once
#include <array>

#include "game/records/saving/ISaveRoamingData.hpp"

class CampaignPrefsData;
class EditControllerPrefsData;
class ArenaPrefsData;

class PrefsRoamingData {
public:
    static const std::shared_ptr<PrefsRoamingData>& Instance();
    static void LoadAndSetData();

    ::CampaignPrefsData& CampaignPrefsData() { return *campaignPrefsData; }
    ::EditControllerPrefsData& EditControllerPrefsData() { return *editControllerPrefsData; }
    ::ArenaPrefsData& ArenaPrefsData() { return *arenaPrefsData; }

    void RefreshNewDayData();  // called together with the refresh of the player's records
    void SaveData();           // queues all device records
    void DisableSaveData();    // stops saving until the records are loaded again

private:
    PrefsRoamingData();
    std::array<ISaveRoamingData*, 3> Records();
    std::shared_ptr<::CampaignPrefsData> campaignPrefsData;
    std::shared_ptr<::EditControllerPrefsData> editControllerPrefsData;
    std::shared_ptr<::ArenaPrefsData> arenaPrefsData;
};
