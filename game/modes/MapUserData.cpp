/*
 * Finds saved stage progress by linear search through lists of shared entries, and appends a blank
 * entry when nothing matches. A mere question such as GetMaxStageComplete can therefore add
 * records to the player's data. GetCampaignCurrent relies on that lookup too.
 */
#include "game/modes/MapUserData.hpp"

StageUserData& CampaignModeUserData::GetStage(int id) {
    for (auto& stage : stages)
        if (stage->id == id) return *stage;
    StageUserData& made = *stages.emplace_back(std::make_shared<StageUserData>());
    made.id = id;
    return made;
}

StageUserData& CampaignModeUserData::GetStageLastComplete() {
    // Searches backwards, so "last" means the completed entry that was created latest, which need
    // not have the highest id.
    for (auto stage = stages.rbegin(); stage != stages.rend(); ++stage)
        if ((*stage)->isComplete) return **stage;
    return GetStage(0);
}

int CampaignModeUserData::GetMaxStageComplete() {
    // The first stage decides alone: without it the result is -1, even if a later entry is
    // complete.
    if (!GetStage(0).isComplete) return -1;
    int highest = 0;
    for (auto& stage : stages)
        if (stage->isComplete) highest = std::max(highest, stage->id);
    return highest;
}

CampaignModeUserData& MapUserData::GetOrCreateChapterMode(ChapterMode mode) {
    for (auto& known : modes)
        if (known->modeType == mode) return *known;
    CampaignModeUserData& made = *modes.emplace_back(std::make_shared<CampaignModeUserData>());
    made.modeType = mode;
    return made;
}

CampaignModeUserData* MapUserData::GetCampaignCurrent() {
    // Goes from hardest to easiest and stops at the first mode with progress; modes passed on the
    // way get an entry.
    for (ChapterMode mode : {ChapterMode::Nightmare, ChapterMode::Hard, ChapterMode::Normal})
        if (CampaignModeUserData& progress = GetOrCreateChapterMode(mode); progress.GetMaxStageComplete() >= 0) return &progress;
    return nullptr;
}
