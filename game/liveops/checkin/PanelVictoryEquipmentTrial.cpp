// The result screen of a won equipment trial. The first victory with each set pays a reward.
#include "game/battle/BattleStartData.hpp"
#include "game/battle/results/ResultPanel.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/GameMode.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/checkin/UIEquipmentTrial.hpp"
#include "game/records/GameData.hpp"
#include "game/records/liveops/EventEquipmentTrialRoamingData.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"
#include "game/ui/widgets/UIHero.hpp"

// Settles the reward as the screen opens, then shows the hero, the reward and the ways out: the
// menu, the trial page or another try. The set and the weapon come from GameData, where
// UIEquipmentTrial put them before the battle. Settle has to run first, because its result decides
// how the reward is drawn.
struct COMPONENT(PanelVictoryEquipmentTrial, ResultPanel) {
    CHILD(UIHero, splashHero);
    CHILD(UIBaseItem, itemReward);
    CHILD(SceneObject, goButtons);
    CHILD(Button, buttonMainMenu);
    CHILD(Button, buttonBack);
    CHILD(Button, buttonRetry);

    void OnCreate(Hook) override {
        buttonMainMenu->OnClick += {this, &PanelVictoryEquipmentTrial::HandleOnMainMenu};
        buttonBack->OnClick += {this, &PanelVictoryEquipmentTrial::HandleOnBack};
        buttonRetry->OnClick += {this, &PanelVictoryEquipmentTrial::HandleOnRetry};
    }
    void OnSetData(Hook) override {
        bool isFirstVictory = Settle();
        splashHero->SetData(DataUtility::GetUnit(GameData::Instance().weaponEquipmentTrial));
        itemReward->SetData(UIEquipmentTrial::Reward());
        // Uses the result of Settle rather than isClaimed: once the reward is settled, the record
        // no longer tells a first victory from a later one.
        itemReward->SetActiveClaimAndBlack(!isFirstVictory);
        Celebrate(*goButtons);
    }

private:
    // Returns true if this victory paid the reward. The early return keeps a set that was claimed
    // before from paying again.
    static bool Settle() {
        EquipmentTrialUserData& trial = GameData::Instance().EquipmentTrial();
        if (trial.isClaimed) return false;
        trial.Claim();
        DataUtility::AddData(*UIEquipmentTrial::Reward(), "panel_victory_equipment_trial", true);
        return true;
    }
    static void Note(const char* button) { GameAnalytics::ButtonClick("equipment_trial", button); }

    void HandleOnMainMenu() {
        Note("main_menu");
        ToMenu();
    }
    void HandleOnBack() {
        Note("equipment_trial");
        // The 1 is the page of the check-in screen, so the player returns to the trial and not to
        // the calendar.
        ToMenu(QuestGoToType::DailyLogin, 1);
    }
    void HandleOnRetry() {
        Note("retry");
        // Names the mode before Retry starts the battle. The set and weapon in GameData are left
        // alone, so the choice made before the first try still stands.
        BattleStartData::Instance().gameMode = GameMode::EquipmentTrial;
        Retry();
    }
};
