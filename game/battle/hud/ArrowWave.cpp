#include "game/battle/BattleEventManager.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/core/events/EventListener.hpp"

// Points the way when a wave is over. For all waves, it does so at the start too, and until the next one begins. Scenes and talks
// do without it.
struct COMPONENT(ArrowWave, EventListener) {
    FIELD(int, indexWave);            // after this one, from 1; 0: after each
    FIELD(float, timeDelayHide, -1);  // below 0 it stays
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
    // Guards who are no wave hold the hero, too.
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
    bool isOver = false;  // its wave; others may end under the same number
};
