/*
 * Resets a stored choice that no longer fits the game, judging each value by itself.
 */
#include "game/records/modes/CampaignPrefsData.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"

void CampaignPrefsData::Repair() {
    if (mapId < 0 || mapId >= GameSetup::OpenChapters()) mapId = 0;
    // The lower limit is the farm stage, whose id is negative.
    if (stageId < ConfigConstants::StageFarmId || stageId > ConfigConstants::Instance().MaxStageInMode) stageId = 0;
    if (NameOf(chapterMode).empty()) chapterMode = ChapterMode::Normal;
}
