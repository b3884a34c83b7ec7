#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

// An armoured soldier who steps forward with each strike of his normal attack.
struct COMPONENT_BASE(WighardCrusader, NormalEnemy) {
    FIELD(std::vector<MoveData>, moveDatas);
    float ParamTakeDamage = 1;  // factor for all damage taken

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void OnInit(Hook) override;

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) { damage *= ParamTakeDamage; }
};
