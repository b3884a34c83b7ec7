/*
 * Keeps three things in step: the mode in BattleStartData, the mode saved with the campaign, and
 * the drop-down on the screen. A choice is first tested by IsOpen, then written to
 * BattleStartData, and Refresh carries it on to the save and the button. Listeners are told last.
 */
#include "game/modes/campaign/UICampaignMode.hpp"

#include "game/battle/BattleStartData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/notifications/NotificationManager.hpp"

REGISTER(UICampaignMode);

static CampaignModeUserData& Progress(int chapter, ChapterMode mode) {
    return PlayerSave().CampaignRoamingData().GetOrCreateMap(chapter).GetOrCreateChapterMode(mode);
}

bool UICampaignMode::IsOpen(ChapterMode mode, bool showNoti) {
    if (mode == ChapterMode::Normal) return true;
    // The test is made on the last open chapter, so the condition moves on when more chapters
    // open. MaxStageInMode counts from 0, hence the 1 added for the number shown to the player.
    int chapters = GameSetup::OpenChapters(), stages = ConfigConstants::Instance().MaxStageInMode + 1;
    // Relies on the modes having consecutive values in order of difficulty. Normal has returned
    // above, so there is always a mode before this one.
    ChapterMode before = ChapterMode(int(mode) - 1);
    bool isOpen = Progress(chapters - 1, before).IsFinished();
    if (!isOpen && showNoti) NotificationManager::Instance()->CompleteStage(chapters, before, stages);
    return isOpen;
}

void UICampaignMode::OnCreate(Hook) {
    buttonMode->OnClick += {this, &UICampaignMode::ShowList, true};
    buttonModes->OnTouch += {this, &UICampaignMode::ShowList, false};
    for (ChapterMode mode : ValuesOf<ChapterMode>())
        modes->Child(int(mode))->Get<Button>()->OnClick += {this, &UICampaignMode::Choose, mode};
}

void UICampaignMode::Refresh() {
    ChapterMode mode = BattleStartData::Instance().ChapterMode();
    CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
    // Refresh runs whenever the campaign panel is redrawn, so the save is only written when the
    // mode differs.
    if (campaign.chapterModeCurrent != mode) {
        campaign.chapterModeCurrent = mode;
        campaign.SaveData(false, false);
    }
    ShowList(false);
    buttonMode->SetText(GameLocalize::GetChapterMode(mode));
}

void UICampaignMode::ShowList(bool isShown) {
    buttonModes->SetActive(isShown);
    iconRoll->SetLocalScale({1, isShown ? 1.f : -1.f});
    if (!isShown) return;
    for (ChapterMode mode : ValuesOf<ChapterMode>()) {
        SceneObject& row = *modes->Child(int(mode));
        row.Get<Button>()->SetChosen(mode == BattleStartData::Instance().ChapterMode());
        row.Find("goLock")->SetActive(!IsOpen(mode));
    }
}

// Choosing a locked mode leaves the list open.
void UICampaignMode::Choose(ChapterMode mode) {
    if (!IsOpen(mode, true)) return;
    BattleStartData::Instance().SetChapterMode(mode);
    // Comes before OnChange, so that listeners find the list closed and the mode saved.
    // PanelCampaign then calls Refresh once more, which finds nothing to save.
    Refresh();
    OnChange();
}
