#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/battle/triggers/MapZone.hpp"
#include "game/modes/campaign/MapUserData.hpp"

// Where somebody has something to say, once a battle. Who has won the stage has heard it.
COMPONENT(TriggerDialog, MapZone) {
    FIELD(std::vector<DailogData>, dailogDatas);
    FIELD(float, timeDelayActive);
    FIELD(std::vector<Ref<SceneObject>>, goActiveLast);  // come when all is said
    FIELD(float, timeDelayDeactive);
    FIELD(std::vector<Ref<SceneObject>>, goDeactiveLast);  // go then
    FIELD(bool, isConditionTrigger);                       // only in this mode:
    FIELD(ChapterMode, chapterMode);

    void OnStart(Hook) override {
        BattleStartData& start = BattleStartData::Instance();
        bool isKnown = start.gameMode == GameMode::Campaign && start.GetCurrentStageUserData().isComplete;
        if (isKnown || (isConditionTrigger && chapterMode != start.ChapterMode())) SetActive(false);
    }

protected:
    void Enter(DynamicUnit&) override {
        Ref<UIDialog> dialog = UIDialog::Instance();
        if (!dialog || std::exchange(isShown, true)) return;
        dialog->SetData(dailogDatas, {this, &TriggerDialog::HandleOnComplete});
    }
    void Exit(DynamicUnit&) override {
        Ref<UIDialog> dialog = UIDialog::Instance();
        if (dialog && isShown) dialog->Hide();
    }

private:
    void HandleOnComplete() {
        Delay(timeDelayActive, {this, &TriggerDialog::Switch, true});
        Delay(timeDelayDeactive, {this, &TriggerDialog::Switch, false});
    }
    void Switch(bool isActive) {
        for (const Ref<SceneObject>& each : isActive ? goActiveLast : goDeactiveLast)
            if (each) each->SetActive(isActive);
    }

    bool isShown = false;
};
