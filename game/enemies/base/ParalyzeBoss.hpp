// While such an enemy kneels, the player's hero can finish him: a button stands on him.
#pragma once
#include "game/enemies/base/ParalyzeEnemy.hpp"

struct ButtonSpecial;

COMPONENT_BASE(ParalyzeBoss, ParalyzeEnemy) {
    void HandleOnClickButtonSpecial();

    void OnCreate(Hook) override { onParalyze += {this, &ParalyzeBoss::HandleOnParalyze}; }
    void OnDisable(Hook) override { HideButton(); }

private:
    void HandleOnParalyze(bool isParalyze);
    void HideButton();
    void LookCloser();
    void StepBack();
    Ref<ButtonSpecial> buttonSpecial;
    float cameraSize = 0;  // before the finisher; 0: there is none
};
