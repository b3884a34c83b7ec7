/*
 * Draws one chapter of the campaign from the chapter and mode held in BattleStartData and from the
 * saved progress for that pair. Turning the page changes the chapter there, and the mode list
 * changes the mode and raises OnChange; both paths end in Refresh, which sets up the whole screen
 * again. Within Refresh the stages come first, because the focus and the marker depend on what
 * they find out. A click on a chest either claims what is due or shows what the chest holds.
 */
#include "game/modes/campaign/PanelCampaign.hpp"

#include "engine/tween/Tween.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Focus.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/UIBaseChest.hpp"

REGISTER(PanelCampaign);

void PanelCampaign::OnCreate(Hook) {
    buttonChapter->OnClick += {this, [](PanelCampaign&) { MenuManager::Instance()->ShowPanel(PanelType::PanelChapter); }};
    buttonMainMenu->OnClick += [] { MenuManager::Instance()->CloseAllMenu(); };
    buttonPre->OnClick += {this, &PanelCampaign::Turn, -1};
    buttonNext->OnClick += {this, &PanelCampaign::Turn, 1};
    campaignMode->OnChange += {this, &PanelCampaign::Refresh};
    for (size_t i = 0; i < buttonFirstClearRewards.size(); i++)
        buttonFirstClearRewards[i]->OnClick += {this, &PanelCampaign::FirstClearReward, int(i)};
}

void PanelCampaign::TakeData(const std::any& asked) {
    // The pointer form of any_cast gives null for an empty payload or another type, so the panel
    // then keeps the current mode. A locked mode is also dropped, after a notification.
    const auto* mode = std::any_cast<ChapterMode>(&asked);
    if (mode && UICampaignMode::IsOpen(*mode, true)) BattleStartData::Instance().SetChapterMode(*mode);
    MenuManager::Instance()->SetData(*this, {});                 // clears the payload, which must apply only once
    PlayerSave().SettingRoammingData().completeTutorial = true;  // a player who has come this far no longer needs the tutorial
    Refresh();
    IBasePanel::TakeData(asked);
}

void PanelCampaign::Refresh() {
    int map = BattleStartData::Instance().MapID();
    textChapter->SetText(GameLocalize::GetTextFormat("campaign/chapter", {map + 1}));
    title->SetText(GameLocalize::GetText(fmt::format("campaign/chapter_name_{}", map), true));
    buttonPre->SetActive(map > 0);
    buttonNext->SetActive(map < GameSetup::OpenChapters() - 1);
    // Must run before the marker is handled below, since SetData works out isActiveStage for each
    // stage.
    for (size_t i = 0; i < uiStages.size(); i++) uiStages[i]->SetData(int(i));
    stageFarm->SetData(0);
    // This does not raise OnChange, which would call this method again without end.
    campaignMode->Refresh();

    CampaignModeUserData& user = BattleStartData::Instance().GetCurrentCampaignModeUserData();
    int next = user.GetMaxStageComplete() + 1, lastStage = int(uiStages.size()) - 1;
    // A finished chapter hands the focus to the next chapter. With ten stages and stage 9
    // complete, next is 10 and lastStage 9, so buttonNext gets the focus; in the last open chapter
    // that button is hidden and stage 9 keeps it.
    bool leadsOn = next > lastStage && buttonNext->Object().IsActiveSelf();
    Get<Canvas>()->first = leadsOn ? buttonNext->Object() : uiStages[size_t(std::min(next, lastStage))]->Object();
    buttonNext->SetStyle(StyleRef<ButtonStyle>::Find(leadsOn ? "signMain" : "sign"));
    // The range is checked first, because next lies past the end of uiStages once the chapter is
    // finished.
    marker->SetActive(next <= lastStage && uiStages[size_t(next)]->isActiveStage);
    if (marker->IsActive()) PlaceMarker(next);

    itemRewardInfo->SetActive(false);
    int stars = user.GetAllStar();
    progression->SetValue(float(stars) / float(user.allStars), false);
    textStar->SetText(fmt::format("{}/{}", stars, user.allStars));
    // Chest i opens at starsOfChest * (i + 1) stars. With 15 for each chest, 32 stars open chests
    // 0 and 1, while chest 2 waits for 45.
    for (int i = 0; i < user.chests; i++)
        buttonFirstClearRewards[size_t(i)]->Get<UIBaseChest>()->SetData(stars >= user.starsOfChest * (i + 1), user.GetReward(i));
}

// After a victory, the hero walks on from the stage that was won.
void PanelCampaign::PlaceMarker(int next) {
    // Static, so that the id outlives this panel while a battle is played.
    static int stoodAt = 0;
    auto idOf = [](int stage) {
        return GamePlayUtility::CalculateStageId(GameMode::Campaign, BattleStartData::Instance().MapID(),
                                                 BattleStartData::Instance().ChapterMode(), stage);
    };
    // Stores the new place and compares the old one in a single step. If the hero stood at stage 3
    // and next is now 4, the old id matches stage 3 and the hero walks; a second Refresh finds
    // stage 4 stored and leaves him standing.
    bool hasWon = std::exchange(stoodAt, idOf(next)) == idOf(next - 1);
    SceneObject &hero = marker->Object(), &stage = uiStages[size_t(next)]->Object();
    marker->SetData(PlayerSave().CampaignRoamingData().primaryHero);
    hero.SetParent(stage);
    if (!hasWon) return;
    marker->Get<Widget>()->Area();  // forces the layout, which sets the hero's place
    Vector2 place = hero.LocalPosition();
    // The hero is already a child of the new stage, so the offset between the two stages moves him
    // back to the old one. With the old stage at x 100, the new one at 250 and place at 0, he
    // starts at -150 and walks to 0.
    hero.SetLocalPosition(place + uiStages[size_t(next - 1)]->Object().LocalPosition() - stage.LocalPosition());
    Tween::Move(hero, place, 0.7f).After(0.5f).Ease(EaseType::InOutSine);
}

void PanelCampaign::Turn(int chapters) {
    BattleStartData::Instance().SetMapID(
        std::clamp(BattleStartData::Instance().MapID() + chapters, 0, GameSetup::OpenChapters() - 1));
    Refresh();
    if (chapters > 0 && uiStages[0]->isActiveStage) Focus::Begin();  // keys go on with the chapter's next stage
}

void PanelCampaign::FirstClearReward(int index) {
    CampaignModeUserData& user = BattleStartData::Instance().GetCurrentCampaignModeUserData();
    // The index plays no part in a claim: a click on any chest takes what is due. The items are
    // gathered before SetReward changes the record, and the record is saved after both steps.
    if (user.CanReward()) {
        BaseItems rewards = user.GetItemReward(BattleStartData::Instance().MapID());
        user.SetReward();
        DataUtility::AddData(rewards, AnalyticsConstants::first_clear_reward, true, true);
        PlayerSave().CampaignRoamingData().SaveData(false, false);
        return Refresh();
    }
    ChapterData& chapter = BaseData::Instance().CampaignData().GetOrCreateChapter(BattleStartData::Instance().MapID());
    itemRewardInfo->ShowAt(
        *buttonFirstClearRewards[size_t(index)]->Get<Widget>(),
        {chapter.GetOrCreateMode(BattleStartData::Instance().ChapterMode()).GetFirstClearReward(index).itemReward},
        user.GetReward(index));
}
