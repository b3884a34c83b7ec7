#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/battle/triggers/MapZone.hpp"

// Starts a dialogue when the hero enters, once per battle.
struct COMPONENT(TriggerDialog, MapZone) {
    FIELD(std::vector<DailogData>, dailogDatas);
    FIELD(float, timeDelayActive);
    FIELD(std::vector<Ref<SceneObject>>, goActiveLast);  // shown after the dialogue
    FIELD(float, timeDelayDeactive);
    FIELD(std::vector<Ref<SceneObject>>, goDeactiveLast);  // hidden after the dialogue
    FIELD(bool, isConditionTrigger);                       // the dialogue only starts in the mode chapterMode
    FIELD(ChapterMode, chapterMode);

    void OnStart(Hook) override {
        if (isConditionTrigger && chapterMode != BattleStartData::Instance().ChapterMode()) SetActive(false);
    }

protected:
    void Enter(DynamicUnit& hero) override {
        Ref<UIDialog> dialog = UIDialog::Instance();
        if (!dialog || std::exchange(isShown, true)) return;
        // Stops the hero, since a dash or a skill could lead into the next wave during the dialogue.
        hero.CancelAllSkill();
        hero.StopMoveAll();
        hero.CancelAttack(true);
        dialog->SetData(dailogDatas, {this, &TriggerDialog::HandleOnComplete});
    }
    void Exit(DynamicUnit& hero) override {
        if (hero.isDead) return;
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
