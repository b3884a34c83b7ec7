#pragma once
#include "engine/core/Type.hpp"

// How well a hero plays who plays by himself: HeroNormalAI. Rates are percent of his decisions, delays the seconds for which he
// leaves himself open.
struct RankDifficultyData {
    FIELD(std::string, name);                      // for whoever reads it
    FIELD(float, canAIAfterComboAtkDelay);         // after every combo, and more
    FIELD(float, canAIAfterAtkAirDelay, 1);        // after all strokes that there are in the air,
    FIELD(float, canAIAfterChargeAtkAirDelay, 1);  // after a charged one there,
    FIELD(float, canAIAfterChargeAtkDelay, 1);     // and on the ground
    FIELD(float, skillRangeOffset);                // how far he misjudges his reach, to either side
    FIELD(float, chargeAtkRangeOffset);
    FIELD(float, jumpChargeAtkRangeOffset);
    FIELD(int, nonAtkActionRate);  // runs or jumps about
    FIELD(int, atkFirstRate, 9);   // strikes rather than casts
    FIELD(int, canSkillRate, 100);
    FIELD(int, canChangeHeroRate, 100);
};
