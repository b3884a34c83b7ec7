#pragma once
#include "game/enemies/base/BaseEnemy.hpp"

// Always dies in two halves: the legs stay, and an effect throws the upper body.
struct COMPONENT_BASE(Demo2, BaseEnemy) {
    FIELD(Ref<const IEffect>, unitPart);

    void SetAnimationState(StateType stateType) override;
    void Explode();  // scatters its bones upwards and to the left
};
