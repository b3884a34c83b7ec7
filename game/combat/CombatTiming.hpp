#pragma once
#include "engine/core/Type.hpp"
#include "game/combat/animation/AnimationType.hpp"
#include "game/combat/units/KnockoutType.hpp"
#include "game/core/UnitType.hpp"

struct KnockTiming {
    FIELD(float, sleep);  // seconds on the ground
    FIELD(float, push);   // metres along it
};

// Ways that fit the feet of a figure: metres, metres a second.
struct UnitTiming {
    FIELD(float, run);  // at which planted feet do not slip
    FIELD(float, dash);
    FIELD(float, dashSpeed);
    FIELD(float, jump);
    FIELD(float, jumpSpeed);
    FIELD(float, jumpDouble);
    FIELD(float, jumpDoubleSpeed);
    FIELD(std::vector<float>, steps);  // of the ground combo
    FIELD(float, charge);
    using Skills = std::map<AnimationType, float>;
    FIELD(Skills, skills);
};

// How long blows last and how far they carry: content/Data/Timing.txt.
class CombatTiming {
public:
    static const CombatTiming& Instance();            // read on first use
    float HitStop(int index) const;                   // of the event "hitstop" with this number; below 0: of any other stroke
    const UnitTiming* Find(UnitType unitType) const;  // from content/Units/NAME.timing; most have none

    FIELD(std::vector<float>, hitStop);
    FIELD(float, hitStopLight);
    using Knocks = std::map<KnockoutType, KnockTiming>;
    FIELD(Knocks, knocks);

private:
    std::map<UnitType, UnitTiming> units;
};
