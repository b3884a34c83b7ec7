#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/core/constants/UnitType.hpp"

// Distances and speeds that match a figure's animations, in metres and metres per second.
struct UnitTiming {
    FIELD(float, run);  // the speed at which the feet do not slip
    FIELD(float, dash);
    FIELD(float, dashSpeed);
    FIELD(float, jump);
    FIELD(float, jumpSpeed);
    FIELD(float, jumpDouble);
    FIELD(float, jumpDoubleSpeed);
    using Skills = std::map<AnimationType, float>;
    FIELD(Skills, skills);  // distance that the hero moves during each skill animation
};

// The UnitTiming of each hero.
class CombatTiming {
public:
    static const CombatTiming& Instance();                 // the table, which is read on first use
    static const UnitTiming* Of(const std::string& unit);  // by the name of the unit's template, such as "0000_Zedivi"
    const UnitTiming* Find(UnitType unitType) const;       // the timing in content/Units/NAME.timing; null for most units

private:
    std::map<UnitType, UnitTiming> units;
};
