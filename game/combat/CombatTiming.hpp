#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/core/constants/UnitType.hpp"

// Ways that fit the feet of a figure: metres, metres a second.
struct UnitTiming {
    FIELD(float, run);  // at which planted feet do not slip
    FIELD(float, dash);
    FIELD(float, dashSpeed);
    FIELD(float, jump);
    FIELD(float, jumpSpeed);
    FIELD(float, jumpDouble);
    FIELD(float, jumpDoubleSpeed);
    using Skills = std::map<AnimationType, float>;
    FIELD(Skills, skills);
};

// The distances and speeds that fit each hero's animations.
class CombatTiming {
public:
    static const CombatTiming& Instance();            // read on first use
    const UnitTiming* Find(UnitType unitType) const;  // from content/Units/NAME.timing; most have none

private:
    std::map<UnitType, UnitTiming> units;
};
