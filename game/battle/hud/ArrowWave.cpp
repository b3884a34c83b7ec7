#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/core/events/EventListener.hpp"

// An arrow that shows the player where to go after a wave. If indexWave is 0, it also appears at the start, and after every
// wave until the next one begins. It is hidden during cutscenes and dialogues.
struct COMPONENT(ArrowWave, EventListener) {
    FIELD(int, indexWave);            // the wave after which it appears, from 1; 0: every wave
    FIELD(float, timeDelayHide, -1);  // seconds until the arrow disappears; below 0 it stays
    CHILD(SceneObject, arrow);

    void OnCreate(Hook) override {
        arrow->SetActive(false);
        Hear(EventID::OnEnemyLastWaveDie, {this, &ArrowWave::HandleOnEnemyLastWaveDie});
        if (indexWave != 0) return;
        BattleEventManager::OnStartWave += {this, &ArrowWave::Hide};
        if (BattleManager::Instance()) BattleManager::Instance()->OnHeroAppear += {this, &ArrowWave::Show};
    }
    void OnStart(Hook) override {
        if (Ref<MapController> map = MapController::Instance()) fights = map->Object().GetAllInChildren<BaseListSpawn>();
    }
    void OnUpdate(Hook) override {
        Ref<BattleManager> battle = BattleManager::Instance();
        arrow->SetActive(isShown && battle && battle->isShowHUD && !IsHeld());
    }

private:
    // Whether a fight still locks the hero in. Fights with the guards of a hidden place count, too, although they are not a
    // wave.
    bool IsHeld() const {
        for (const BaseListSpawn& fight : fights)
            if (fight.HoldsHero()) return true;
        return false;
    }
    void Show() {
        isShown = true;
        Delay(timeDelayHide, {this, &ArrowWave::Hide});
    }
    void Hide() { isShown = false; }
    void HandleOnEnemyLastWaveDie(Component*, const std::any& wave) {
        if (indexWave != 0 && (isOver || std::any_cast<int>(wave) != indexWave)) return;
        isOver = true;
        Show();
    }
    Refs<BaseListSpawn> fights;
    bool isShown = false;
    bool isOver = false;  // whether wave indexWave is over; later fights with the same number must not show the arrow again
};
