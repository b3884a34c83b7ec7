// How an effect is applied this time.
#pragma once
#include "engine/core/Life.hpp"
#include "engine/core/Math.hpp"

struct DynamicUnit;

struct EffectData {
    Ref<DynamicUnit> attacker, victim;  // without a victim it stands at its position
    float duration = -1;                // seconds; below 0: as its template has it
    float value = 0;
    std::optional<Vector2> position;  // none: the place on the victim that the template names
    bool isLeft = false;              // it is mirrored

    float damage = 0;  // of burns and poison: each second

    // Of changes of a stat.
    bool isIncrease = true;
    bool canRestoreValueChange = true;  // the end undoes it
};
