// State that belongs to the device and not to the player: no backup carries it, no restore replaces it.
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
    ::ArenaPrefsData& ArenaPrefsData();  // as of today

    void SaveData();         // queues them all
    void DisableSaveData();  // until they are loaded again

private:
    PrefsRoamingData();
    std::array<ISaveRoamingData*, 3> Records();
    std::shared_ptr<::CampaignPrefsData> campaignPrefsData;
    std::shared_ptr<::EditControllerPrefsData> editControllerPrefsData;
    std::shared_ptr<::ArenaPrefsData> arenaPrefsData;
};
