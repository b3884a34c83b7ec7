#include "game/battle/BattleEventManager.hpp"
#include "game/core/EventListener.hpp"

// Points the way on when a wave is over, until the next one begins.
COMPONENT(ArrowWave, EventListener) {
    FIELD(int, indexWave);            // after which one, from 1; 0: after each
    FIELD(float, timeDelayHide, -1);  // below 0 it stays
    CHILD(SceneObject, arrow);

    void OnCreate(Hook) override {
        Hide();
        Hear(EventID::OnEnemyLastWaveDie, {this, &ArrowWave::HandleOnEnemyLastWaveDie});
        BattleEventManager::OnStartWave += {this, &ArrowWave::Hide};
    }

private:
    void Hide() { arrow->SetActive(false); }
    void HandleOnEnemyLastWaveDie(Component*, const std::any& wave) {
        if (indexWave != 0 && std::any_cast<int>(wave) != indexWave) return;
        arrow->SetActive(true);
        Delay(timeDelayHide, {this, &ArrowWave::Hide});
    }
};
