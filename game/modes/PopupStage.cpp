// A stage before its battle: what it asks for, what it pays, who will fight.
#include "game/battle/BattleStartData.hpp"
#include "game/battle/UIVictoryHero.hpp"
#include "game/core/GameLocalize.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/GameData.hpp"
#include "game/modes/MapUserData.hpp"
#include "game/modes/StageData.hpp"
#include "game/progression/UIHero.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/CampaignPrefsData.hpp"
#include "game/records/CampaignRoamingData.hpp"
#include "game/records/PrefsRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/NotificationManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "game/ui/UIBaseItems.hpp"

// Shows the stage that BattleStartData currently points at and starts its battle. Refresh rebuilds
// the whole popup from BattleStartData and the campaign record, and runs on new data, when the
// popup has been shown and when the hero choice closes. The battle button then passes through two
// gates, the mode and the stamina, before the scene is loaded. Nothing is cached here, so whoever
// changes the stage or the team has to trigger a refresh.
static BattleStartData& Start() { return BattleStartData::Instance(); }
static CampaignRoamingData& Campaign() { return BaseRoamingData::Instance()->CampaignRoamingData(); }

COMPONENT(PopupStage, IBasePanel) {
    CHILD(Label, title);
    CHILD(Label, textPower);
    CHILD(UIVictoryHero, firstHero);
    CHILD(UIVictoryHero, secondHero);
    CHILD(Button, buttonNone);  // in place of a second one
    CHILD(UIHero, splashFirst);
    CHILD(UIHero, splashSecond);
    CHILD(SceneObject, goChallenges);
    CHILD(SceneObject, goFirstClear);
    CHILD(Label, textFarm);
    CHILD(UIBaseItems, itemFirstReward);
    CHILD(UIBaseItems, itemRepeat);
    CHILD(Button, buttonBattleStamina);

    void OnCreate(Hook) override {
        // PopupSwitchHero posts this event as it closes, which brings a new team and its power
        // onto this popup.
        Hear(EventID::RefreshPopupStage, {this, &PopupStage::Refresh});
        // The bound flag tells ChangeHero which slot was tapped: true for the primary one, false
        // for the second.
        firstHero->Get<Button>()->OnClick += {this, &PopupStage::ChangeHero, true};
        secondHero->Get<Button>()->OnClick += {this, &PopupStage::ChangeHero, false};
        buttonNone->OnClick += {this, &PopupStage::ChangeHero, false};
        buttonBattleStamina->OnClick += {this, &PopupStage::HandleOnBattle};
    }
    void OnSetData(Hook) override { Refresh(); }
    void ShowComplete() override { Refresh(); }

private:
    // Rereads everything on each call, so it can run any number of times in a row.
    void Refresh() {
        const StageData& local = Start().GetCurrentStageData();
        StageUserData& stage = Start().GetCurrentStageUserData();
        bool isNormal = Start().campaignType == CampaignType::Normal;
        title->SetText(Start().GetTitleCampaignStage());
        firstHero->SetData(Campaign().primaryHero);
        secondHero->SetData(Campaign().secondaryHero);
        // Just the second slot can be empty here: the button for choosing a hero then takes the
        // place of his splash art.
        bool isAlone = Campaign().secondaryHero == UnitType::None;
        buttonNone->SetActive(isAlone);
        splashSecond->SetActive(!isAlone);
        splashFirst->SetData(Campaign().primaryHero);
        splashSecond->SetData(Campaign().secondaryHero);
        // A recommended power of 0 means that the stage has none, and hides the line.
        textPower->SetActive(local.recPower > 0);
        textPower->SetText(GameLocalize::GetTextFormat("campaign/rec_power", {local.recPower}));
        // Equal power is enough: with 500 recommended, 499 gives the "bad" colour and 500 the
        // normal one.
        textPower->color = *Tint::FromText(GameData::Instance().GetPower() < local.recPower ? "bad" : "text");

        // Normal stages show challenges and the first-clear reward; the other campaign types show
        // their farming description instead.
        goChallenges->SetActive(isNormal);
        goFirstClear->SetActive(isNormal);
        textFarm->SetActive(!isNormal);
        textFarm->SetText(GameLocalize::GetCampaignTypeDecription(Start().campaignType));
        itemFirstReward->SetData(local.itemFirstReward);
        // A single star is proof of an earlier victory, so the first reward is then marked as
        // claimed.
        for (UIBaseItem& each : itemFirstReward->items) each.SetActiveClaimAndBlack(stage.star > 0);
        // Takes a copy of the list, because the entries appended below are for display and must
        // not end up in the stage's configuration.
        BaseItems repeat = local.itemRewards;
        // Outside the normal campaign, adds one random piece of equipment for each grade that the
        // stage can drop. The grade travels as the item's id.
        for (GradeType grade : ValuesOf<GradeType>())
            if (!isNormal && local.equipmentDrop.HasGradeType(grade))
                repeat.push_back(std::make_shared<BaseItem>(int(grade), 1, ItemType::RandomEquipment));
        itemRepeat->SetData(repeat);

        buttonBattleStamina->SetText(fmt::format("{}   -{}", GameLocalize::GetText("campaign/battle"), local.stamina));
        // The stage after the highest one won is playable, and so are those before it. With
        // nothing won, -1 + 1 = 0 opens just stage 0; with stage 4 won, stages up to 5 are open.
        int reached = Start().GetCurrentCampaignModeUserData().GetMaxStageComplete() + 1;
        buttonBattleStamina->SetInteractable(reached >= Start().StageID());
    }

    void ChangeHero(bool isPrimary) { MenuManager::Instance()->ShowPanel(PanelType::PopupSwitchHero, isPrimary); }

    // A harder mode opens when the last chapter is finished in the one before it.
    static bool IsModeOpen() {
        // Normal has no mode before it, so it must return before the subtraction below.
        if (Start().ChapterMode() == ChapterMode::Normal) return true;
        int chapters = GameSetup::Instance()->limitUnlockChapter;
        ChapterMode before = ChapterMode(int(Start().ChapterMode()) - 1);
        // Both numbers count from 0: chapters - 1 is the last chapter, and 14 is its 15th stage.
        // The notice below takes them counted from 1. UICampaignMode::IsOpen applies the same
        // rule, so change both together.
        if (Campaign().GetOrCreateMap(chapters - 1).GetOrCreateChapterMode(before).GetMaxStageComplete() >= 14) return true;
        NotificationManager::Instance()->CompleteStage(chapters, before, 15);
        return false;
    }

    // Only a victory costs the stamina.
    void HandleOnBattle() {
        // The mode is checked at the tap rather than in Refresh, so that the player gets a notice
        // telling what to finish first.
        if (!IsModeOpen()) return;
        // This merely checks that the player has enough stamina.
        if (!DataUtility::CanSpentDataShowPopup({Start().GetCurrentStageData().stamina, ItemType::Stamina})) return;
        // The mode has to be set before StartBattle and the scene load, because other screens
        // leave their own mode in this shared object.
        Start().gameMode = GameMode::Campaign;
        Start().StartBattle();
        PrefsRoamingData::Instance()->CampaignPrefsData().RefreshData();
        MenuManager::Instance()->CloseAllMenu();
        PanelLoading::Instance()->LoadScene("BattleScene");
    }
};
