/*
 * Decides whether a campaign mode is open and styles its button to match. Both the lock and the
 * "new" mark come from the stages won, which are read afresh at each Refresh.
 */
#include "game/modes/UICampaignMode.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/ui/NotificationManager.hpp"

REGISTER(UICampaignMode);

static int Won(int chapter, ChapterMode mode) {
    CampaignRoamingData& campaign = BaseRoamingData::Instance()->CampaignRoamingData();
    return campaign.GetOrCreateMap(chapter).GetOrCreateChapterMode(mode).GetMaxStageComplete();
}

bool UICampaignMode::IsOpen(ChapterMode mode, bool showNoti) {
    constexpr int lastStage = 14;
    if (mode == ChapterMode::Normal) return true;
    int chapters = GameSetup::Instance()->limitUnlockChapter;
    // Relies on the modes being numbered in order of difficulty, with Normal first; it returned
    // above.
    ChapterMode before = ChapterMode(int(mode) - 1);
    // Stage ids count from 0, so 14 is the 15th stage, and the notice adds 1.
    bool isOpen = Won(chapters - 1, before) >= lastStage;
    if (!isOpen && showNoti) NotificationManager::Instance()->CompleteStage(chapters, before, lastStage + 1);
    return isOpen;
}

void UICampaignMode::Refresh() {
    bool isOpen = IsOpen(mode), isChosen = BattleStartData::Instance().ChapterMode() == mode;
    Get<Button>()->SetChosen(isChosen);
    goLock->SetActive(!isOpen);
    // A mode counts as new until the first stage of its first chapter has been won: Won then gives
    // -1.
    goNew->SetActive(isOpen && !isChosen && Won(0, mode) < 0);
}
