// The parameters with which an effect is started.
#pragma once
#include "engine/core/Life.hpp"
#include "engine/core/Math.hpp"

struct DynamicUnit;

struct EffectData {
    Ref<DynamicUnit> attacker, victim;  // without a victim, the effect is placed at `position`
    float duration = -1;                // seconds; below 0: the template's effectDuration
    float value = 0;                    // strength of the effect; each class says what it means
    std::optional<Vector2> position;    // used when there is no victim
    bool isLeft = false;                // mirrors the effect

    float damage = 0;  // damage per second, for burn and poison

    // The next two fields are for StatEffect only.
    bool isIncrease = true;
    bool canRestoreValueChange = true;  // the end of the effect undoes the change
};
