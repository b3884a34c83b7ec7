// Progress in one chapter of the campaign. Entries come into being when they are first asked for.
#pragma once
#include "engine/core/Type.hpp"
#include "game/config/ChapterMode.hpp"

struct StageUserData {
    KEYED("00", int, id);
    KEYED("01", bool, isComplete);
};

struct CampaignModeUserData {
    KEYED("00", ChapterMode, modeType);
    KEYED("01", std::vector<std::shared_ptr<StageUserData>>, stages);

    StageUserData& GetStage(int id);
    StageUserData& GetStageLastComplete();  // the first stage before one has been won
    int GetMaxStageComplete();  // -1 before the first stage has been won
};

struct MapUserData {
    KEYED("00", int, id);
    KEYED("01", std::vector<std::shared_ptr<CampaignModeUserData>>, modes);

    CampaignModeUserData& GetOrCreateChapterMode(ChapterMode mode);
    CampaignModeUserData* GetCampaignCurrent();  // the hardest mode in which a stage has been won, if any
};
