#pragma once
#include "game/config/ChapterMode.hpp"
#include "game/records/ISaveRoamingData.hpp"

// The stage that was chosen last.
class CampaignPrefsData : public RoamingData<CampaignPrefsData> {
public:
    KEYED("00", int, mapId);
    KEYED("01", ChapterMode, chapterMode);
    KEYED("02", int, stageId);

    void RefreshData() override { SaveData(false, true); }  // forced, since a battle follows at once
};
