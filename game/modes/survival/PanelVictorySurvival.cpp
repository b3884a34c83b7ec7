// The result screen of a survival run.
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/modes/survival/SurvivalResult.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "game/ui/widgets/UIQuantityResource.hpp"

// SurvivalResult gathers the numbers of the run and settles them, while this screen shows them and
// leads on to the menu or another run.
struct COMPONENT(PanelVictorySurvival, ResultPanel) {
    CHILD(Label, textTitle);
    CHILD(Label, textTime);
    CHILD(Label, textWave);
    CHILD(Label, textKilled);
    CHILD(Label, textPoints);
    CHILD(Label, textHighestPoints);
    CHILD(UIHero, splashHero);
    CHILD(SceneObject, goButtons);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonRetry);
    CHILD(Button, buttonSurvival);

    void OnCreate(Hook) override {
        // The two bound values become the arguments of Leave: the click name for the analytics and
        // the place to open in the menu.
        buttonMainMenu->OnClick += {this, &PanelVictorySurvival::Leave, "main_menu", QuestGoToType::None};
        buttonSurvival->OnClick += {this, &PanelVictorySurvival::Leave, "survival", QuestGoToType::Survival};
        buttonRetry->OnClick += {this, &PanelVictorySurvival::HandleOnRetry};
    }
    void OnEnable(Hook) override {
        // This only displays the price of 1. Whether the player may start again is decided in
        // HandleOnRetry.
        buttonRetry->Object().GetInChildren<UIQuantityResource>()->SetData({1, ItemType::SurvivalStamina}, true);
        Celebrate(*goButtons);
    }

    void OnSetData(Hook) override {
        Ref<SurvivalManager> run = SurvivalManager::Instance();
        // The exchange sets the flag and returns its old value, so a second call stops here and
        // the run is settled just once. The run is tested first, so a call without one does not
        // use up the flag.
        if (!run || std::exchange(isSettled, true)) return;
        GamePlayUtility::StopAndDesiableAllEnemy();
        const BattleStartData& start = BattleStartData::Instance();
        SurvivalResult result = SurvivalResult::Of(*run);
        // A tie does not count as below: with a best of 500, a run of 499 gets white points and a
        // run of 500 gets the highlight colour.
        bool isBelowBest = result.totalRewardPoint < start.highestPoint;
        result.Settle();

        // Seasons are stored from 0, so a seasonId of 2 is shown as season 3.
        int season = PlayerSave().EventOnlineRoamingData().survivalUserData.seasonId + 1;
        textTitle->SetText(GameLocalize::SurvivalSeasonTitle(season));
        textTime->SetText(BattleSceneManager::Instance()->GetTime() + "s");
        textWave->SetText(std::to_string(result.wave));
        textKilled->SetText(std::to_string(result.killed));
        textPoints->SetText(DataUtility::ChangeColor(std::to_string(result.totalRewardPoint), isBelowBest ? "FFFFFF" : "FFEF95"));
        // Settle has already raised the best, so 700 points after a best of 500 show 700 in both
        // labels.
        textHighestPoints->SetText(std::to_string(start.highestPoint));
        splashHero->SetData(BattleManager::Instance()->GetUnitMVP());
    }

private:
    void Leave(const std::string& click, QuestGoToType next) {
        GameAnalytics::ButtonClick("survival", click);
        ToMenu(next);
    }
    void HandleOnRetry() {
        GameAnalytics::ButtonClick("survival", "retry");
        // The mode is set inside the callback, so it changes only when a new run really follows.
        DataUtility::CanPlaySurvival({this, [](PanelVictorySurvival& self) {
                                          BattleStartData::Instance().gameMode = GameMode::Survival;
                                          self.Retry();
                                      }});
    }

    // Nothing sets this back, so one instance of the panel serves one run.
    bool isSettled = false;
};
