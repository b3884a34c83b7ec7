#include "game/modes/campaign/UICampaignMode.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/core/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UICampaignMode);

static CampaignModeUserData& Progress(int chapter, ChapterMode mode) {
    return BaseRoamingData::Instance()->CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode);
}

bool UICampaignMode::IsOpen(ChapterMode mode, bool showNoti) {
    if (mode == ChapterMode::Normal) return true;
    int chapters = GameSetup::Instance()->limitUnlockChapter, stages = ConfigConstants::Instance().MaxStageInMode + 1;
    ChapterMode before = ChapterMode(int(mode) - 1);
    bool isOpen = Progress(chapters - 1, before).IsFinished();
    if (!isOpen && showNoti) NotificationManager::Instance()->CompleteStage(chapters, before, stages);
    return isOpen;
}

void UICampaignMode::Refresh() {
    bool isOpen = IsOpen(mode), isChosen = BattleStartData::Instance().ChapterMode() == mode;
    Get<Button>()->SetChosen(isChosen);
    goLock->SetActive(!isOpen);
    goNew->SetActive(isOpen && !isChosen && Progress(0, mode).GetMaxStageComplete() < 0);
}
