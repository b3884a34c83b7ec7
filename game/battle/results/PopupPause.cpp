// The pause screen. Its buttons for a replay and for the main menu do not close it, so that the battle stays paused behind the
// loading screen.
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

// Keeps the battle paused while the popup is up, and offers to resume, replay, edit the controls
// or leave for the menu. The pause begins in ShowComplete and ends in OnDisable, and both calls
// pass the popup itself as the one that pauses. Which parts are visible depends on the game mode
// and on whether a tutorial is running.
struct COMPONENT(PopupPause, IBasePanel) {
    CHILD(Button, buttonResume);
    CHILD(Button, buttonReplay);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonEditController);
    CHILD(SceneObject, goChallenges);
    CHILD(SceneObject, goNoScore);

    void OnCreate(Hook) override {
        buttonResume->OnClick += {this, &PopupPause::HandleOnResume};
        buttonReplay->OnClick += {this, &PopupPause::HandleOnReplay};
        buttonMainMenu->OnClick += {this, &PopupPause::HandleOnMainMenu};
        buttonEditController->OnClick += [] { MenuManager::Instance()->ShowPanel(PanelType::PanelEditButtonController); };
    }

    void OnSetData(Hook) override {
        BattleStartData& start = BattleStartData::Instance();
        Ref<BattleManager> battle = BattleManager::Instance();
        // Without a battle manager this counts as no tutorial, and the buttons stay available.
        bool isTutorial = battle && battle->isPlayingTutorial;
        goChallenges->SetActive(start.gameMode == GameMode::Campaign && start.campaignType == CampaignType::Normal &&
                                !isTutorial);
        goNoScore->SetActive(start.gameMode == GameMode::Survival);
        buttonReplay->SetActive(!isTutorial);
        // A tutorial hides both ways out, but under IsTest the way to the menu remains.
        buttonMainMenu->SetActive(!isTutorial || GameSetup::IsTest());
    }
    void ShowComplete() override { GameSetup::SetIsPause(true, *this); }
    // Lifting the pause here, and not in HandleOnResume, covers every way in which the popup gets
    // disabled.
    void OnDisable(Hook) override { GameSetup::SetIsPause(false, *this); }

private:
    static void Note(const char* click) { GameAnalytics::ButtonClick(AnalyticsConstants::stage, click); }

    void HandleOnResume() {
        Note(AnalyticsConstants::resume);
        Close();
    }
    void HandleOnReplay() {
        Note(AnalyticsConstants::replay);
        // Survival must pass a check first, which gets Replay as its callback; the other modes
        // restart at once.
        if (BattleStartData::Instance().gameMode != GameMode::Survival) return Replay();
        DataUtility::CanPlaySurvival({this, &PopupPause::Replay});
    }
    void Replay() {
        // The battle data is prepared before the scene loads again, in the same order as in
        // ResultPanel::Retry.
        BattleStartData::Instance().StartBattle();
        PanelLoading::Instance()->ReloadScene();
    }
    void HandleOnMainMenu() {
        Note(AnalyticsConstants::main_menu);
        PanelLoading::Instance()->LoadScene("MenuScene");
    }
};
