// The screen after a won stage of the campaign: the result that CampaignVictory has settled, and then what is new.
#include "engine/ui/Canvas.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/results/CampaignVictory.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/battle/results/UIVictoryHero.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Phrases.hpp"
#include "game/items/DataUtility.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/widgets/UIBaseItems.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// Settles the victory when the screen first gets its data, and presents the outcome as a change
// from old values to new ones. Refresh leads through this: it shows the state before the rewards,
// calls CampaignVictory::Settle, and then lets the bars, stars and rewards follow from the result.
// The order of its steps therefore matters. The settled result stays in `victory`, which the
// reward list, the stars and the video bonus read. The buttons lead to the menu, to the campaign
// map, back into the same stage, or to the screen of the next stage.
struct COMPONENT(PopupVictory, ResultPanel) {
    CHILD(UIHero, splashHero);
    CHILD(SceneObject, goStars);
    CHILD(Label, textStage);
    CHILD(Label, textTime);
    CHILD(SceneObject, goChallenges);
    CHILD(Label, textFarm);
    CHILD(Label, textPlayerName);
    CHILD(UIProgression, progressionPlayerLevel);
    CHILD(UIVictoryHero, heroPrimary);
    CHILD(UIVictoryHero, heroSecondary);
    CHILD(UIBaseItems, items);
    CHILD(Button, buttonAds);
    CHILD(SceneObject, buttonGo);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonAdventure);
    CHILD(Button, buttonRetry);
    CHILD(Button, buttonNext);

    void OnCreate(Hook) override {
        buttonMainMenu->OnClick += {this, &PopupVictory::HandleOnMainMenu};
        buttonAdventure->OnClick += {this, &PopupVictory::HandleOnAdventure};
        buttonRetry->OnClick += {this, &PopupVictory::HandleOnRetry};
        buttonNext->OnClick += {this, &PopupVictory::HandleOnNext};
        buttonAds->OnClick += {this, &PopupVictory::HandleOnAds};
    }
    // Each time the screen is enabled, the buttons are hidden again and their delay starts anew.
    void OnEnable(Hook) override { Celebrate(*buttonGo); }
    // This also runs when the screen returns after another one hid it, but the stage is settled only once.
    void OnSetData(Hook) override {
        // A lost battle, where `data` is false, settles nothing.
        if (data && !victory) Refresh();
    }

private:
    static BattleStartData& Start() { return BattleStartData::Instance(); }

    // Fills the experience bars before the rewards are granted, so that they then rise from their old values.
    void Refresh() {
        CampaignRoamingData& campaign = PlayerSave().CampaignRoamingData();
        std::shared_ptr<UnitUserData> primary = campaign.UnitPrimary(), secondary = campaign.UnitSecondary();
        // The levels must be noted before Settle, because CheckAndShowLevelUp compares them with
        // the new ones. A primary hero must exist; a missing second hero counts as level 0 and is
        // passed on as null.
        int levelPrimary = primary->level, levelSecondary = secondary ? secondary->level : 0;
        heroPrimary->SetData(campaign.primaryHero);
        heroSecondary->SetData(campaign.secondaryHero);
        progressionPlayerLevel->SetValue(PlayerSave().AccountRoamingData().GetLevelPercel(), false);
        ShowBattle();

        // The dividing line of this method: what is read from the save above is the state before
        // the victory, and what is read below already includes the rewards.
        victory = CampaignVictory::Settle();
        // A static member, so the id of the won stage outlives this scene and can be read in the
        // menu.
        MenuSceneManager::HasVictoryBattle = Start().StageID();

        UpdateItemReward();
        ShowPrices();
        ShowStars();
        // The bar starts from the value set above. ShowAccount goes along as its callback, so that
        // the level beside the name does not run ahead of the bar.
        progressionPlayerLevel->SetFillAmount(PlayerSave().AccountRoamingData().GetLevelPercel(),
                                              {this, &PopupVictory::ShowAccount});
        heroPrimary->ShowFXProgression(victory->itemConvertReward);
        heroSecondary->ShowFXProgression(victory->itemConvertReward);
        MenuManager::Instance()->CheckAndShowLevelUp(*primary, levelPrimary, secondary.get(), levelSecondary,
                                                     {this, &PopupVictory::OnNewsTold});
    }

    void ShowBattle() {
        bool isNormal = Start().campaignType == CampaignType::Normal;
        // Without a battle manager the picture falls back to a fixed hero.
        splashHero->SetData(BattleManager::Instance() ? BattleManager::Instance()->GetUnitMVP() : ConfigConstants::FirstHero);
        textStage->SetText(Start().GetTitleCampaignStage("F2E579FF"));
        if (Ref<BattleSceneManager> hud = BattleSceneManager::Instance()) textTime->SetText(hud->GetTime());
        ShowAccount();
        // Stars and challenges belong to the normal type alone; the other types show the farm text
        // instead.
        goStars->SetActive(isNormal);
        goChallenges->SetActive(isNormal);
        textFarm->SetActive(!isNormal);
        textFarm->SetText(GameLocalize::GetCampaignTypeDecription(Start().campaignType));
        Get<Canvas>()->first = isNormal ? nullptr : &buttonRetry->Object();  // keys lead to the farm again, and not to the map
    }
    // Stored levels count from 0, so level 0 is shown as Lv.1.
    void ShowAccount() {
        textPlayerName->SetText(
            fmt::format("{} Lv.{}", PlayerSave().SettingRoammingData().UserName(), PlayerSave().AccountRoamingData().level + 1));
    }

    // Runs after the settling and again after the video bonus, so it rebuilds the list, the marks
    // and the button entirely from `victory`.
    void UpdateItemReward() {
        items->SetData(victory->itemConvertReward);
        for (UIBaseItem& view : items->items) {
            if (!view.data) continue;
            // Experience with id 0 goes to the account, and no worn set is looked up for it. The
            // heroes' experience has id 1, as UIVictoryHero::ShowFXProgression shows.
            bool isAccountExp = view.data->type == ItemType::Exp && view.data->id == 0;
            view.SetActiveGoUP(!isAccountExp && CampaignVictory::BonusSet(*view.data));
            // This compares pointers, not contents: only the very item from the chest gets the
            // label, even if another reward has the same type and quantity. A null hiddenChest
            // matches nothing, since views without data were skipped above.
            if (view.data == victory->hiddenChest) view.textName->SetText(GameLocalize::GetText("campaign/from_hidden_chest"));
        }
        // A factor of 0 hides the button, so the text set below is then not seen.
        buttonAds->SetActive(victory->adsFactor > 0);
        std::string factor = GameLocalize::ToUpper(Phrases::Times(std::to_string(victory->adsFactor)));
        buttonAds->SetText(Phrases::StatValue(factor, GameLocalize::GetTextTab("coin", "item")));
    }

    void ShowPrices() {
        buttonRetry->Object().GetInChildren<UIQuantityResource>()->SetData(Start().GetCurrentStageData().stamina);
        buttonNext->SetActive(CampaignVictory::HasNext());
        // Stops before the lookups below ask for a stage that does not exist.
        if (!CampaignVictory::HasNext()) return;
        // The next stage may lie on another map, but it is looked up in the chapter mode of the
        // stage just played, and its price is that of the normal type.
        ChapterModeData& mode = BaseData::Instance()
                                    .CampaignData()
                                    .GetOrCreateChapter(CampaignVictory::NextMap())
                                    .GetOrCreateMode(Start().ChapterMode());
        buttonNext->Object().GetInChildren<UIQuantityResource>()->SetData(
            mode.GetStageOrCreate(CampaignVictory::NextStage(), CampaignType::Normal).stamina);
    }

    void ShowStars() {
        for (int i = 0; i < victory->stars; i++) {
            // Each child of goStars is a place whose first child is the star itself. Places beyond
            // the earned stars are not touched.
            SceneObject& star = *goStars->Child(i)->Child(0);
            // With three stars they start after 0.2, 0.4 and 0.6 seconds. Each grows for 0.3
            // seconds, so the next one begins while the last is still growing.
            float after = 0.2f * float(i + 1);
            star.SetActive(true);
            star.SetLocalScale({});
            Tween::Scale(star, {1, 1}, 0.3f).Ease(EaseType::OutBack).After(after);
            // Waits as long as the star's tween, so that each star is heard when it begins to
            // grow.
            Delay(after, {this, [](PopupVictory&) { GameSound::PlaySound(SoundType::StatGain); }});
        }
    }

    // The click alone grants nothing; the bonus comes in the callback.
    void HandleOnAds() { UIUtility::ShowAdsReward(AdsPlacementType::CampaignClear, {this, &PopupVictory::HandleOnAdsComplete}); }
    void HandleOnAdsComplete() {
        victory->GrantAdsBonus();
        // The bonus changes the settled result, so the list and the button must be drawn again.
        UpdateItemReward();
    }

    void OnNewsTold() {  // the heroes may wear new gear, which changes their power
        heroPrimary->ShowPower();
        heroSecondary->ShowPower();
    }

    // ---- the buttons

    static void Note(const char* click) { GameAnalytics::ButtonClick(AnalyticsConstants::campaign, click); }
    void HandleOnMainMenu() {
        Note(AnalyticsConstants::main_menu);
        ToMenu();
    }
    void HandleOnAdventure() {
        Note(AnalyticsConstants::campaign);
        ToMenu({PanelType::PanelCampaign});
    }
    void HandleOnRetry() {
        Note(AnalyticsConstants::retry);
        RetryForStamina(Start().GetCurrentStageData().stamina);
    }
    void HandleOnNext() {
        Note(AnalyticsConstants::next);
        // Both are read before the battle data changes, because they describe the stage after the
        // one just played and could answer differently once the map is set.
        int map = CampaignVictory::NextMap(), stage = CampaignVictory::NextStage();
        Start().SetMapID(map);
        Start().SetStageID(stage);
        // The panels open in this order, the map first and then the stage's screen. The battle
        // itself is not started here.
        ToMenu({PanelType::PanelCampaign, PanelType::PanelStage});
    }

    // Empty until the victory is settled. OnSetData relies on this to grant the rewards only once.
    std::optional<CampaignVictory> victory;
};
