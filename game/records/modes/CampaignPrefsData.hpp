/*
 * Stores the chapter, difficulty and stage as separate values, each of which Repair can reset
 * alone.
 */
#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// The last chosen stage.
class CampaignPrefsData : public RoamingData<CampaignPrefsData> {
public:
    KEYED("00", int, mapId);
    KEYED("01", ChapterMode, chapterMode);
    KEYED("02", int, stageId);

    void Repair() override;
};
