#include "game/core/EventListener.hpp"

// Points the way on when a wave is over.
COMPONENT(ArrowWave, EventListener) {
    FIELD(int, indexWave);            // which one, from 1
    FIELD(float, timeDelayHide, -1);  // below 0 it stays
    CHILD(SceneObject, arrow);

    void OnCreate(Hook) override {
        arrow->SetActive(false);
        Hear(EventID::OnEnemyLastWaveDie, {this, &ArrowWave::HandleOnEnemyLastWaveDie});
    }

private:
    void HandleOnEnemyLastWaveDie(Component*, const std::any& wave) {
        if (std::any_cast<int>(wave) != indexWave) return;
        arrow->SetActive(true);
        Delay(timeDelayHide, {this, [](ArrowWave& self) { self.arrow->SetActive(false); }});
    }
};
