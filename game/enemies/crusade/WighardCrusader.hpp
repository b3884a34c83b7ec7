#pragma once
#include "game/enemies/base/NormalEnemy.hpp"

// An armoured soldier who steps forward with each stroke of his normal attack.
struct COMPONENT_BASE(WighardCrusader, NormalEnemy) {
    FIELD(std::vector<MoveData>, moveDatas);
    float ParamTakeDamage = 1;  // multiplies all damage that he takes

    void HandleOnAnimationEvent(AnimationType type, AnimationEventType event) override;
    void OnInit(Hook) override;

private:
    void HandleOnCalculateTakeDamage(float& damage, const Hit&) { damage *= ParamTakeDamage; }
};
