#pragma once
#include <algorithm>

#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/DynamicUnit.hpp"

// A round trigger area in front of a unit, as a field of a skill's template.
struct TriggerCollisionData {
    FIELD(EffectPositionType, effectPositionType);
    FIELD(float, size, 0.5f);
    FIELD(float, distance);    // distance in front of the point effectPositionType
    FIELD(float, limitAngle);  // not used
    Ref<DynamicUnit> unit;

    void SetReference(DynamicUnit& owner) {
        unit = owner;
        size = std::max(size, 1.f);
    }
    Vector2 StartPosition() const {
        return GamePlayUtility::GetEffectPosition(*unit, effectPositionType) + unit->Direction() * distance;
    }
};
