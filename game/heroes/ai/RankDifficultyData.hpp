#pragma once
#include "engine/core/Type.hpp"

// One difficulty row of HeroNormalAI. Rates are percent of its decisions; delays are seconds in which it leaves itself open.
struct RankDifficultyData {
    FIELD(std::string, name);                      // a label
    FIELD(float, canAIAfterComboAtkDelay);         // after every combo, on top of the next three
    FIELD(float, canAIAfterAtkAirDelay, 1);        // after a full air combo
    FIELD(float, canAIAfterChargeAtkAirDelay, 1);  // after a charged attack in the air
    FIELD(float, canAIAfterChargeAtkDelay, 1);     // after a charged attack on the ground
    FIELD(float, skillRangeOffset);                // how far it misjudges its reach; the sign is random
    FIELD(float, chargeAtkRangeOffset);
    FIELD(float, jumpChargeAtkRangeOffset);
    FIELD(int, nonAtkActionRate);  // runs or jumps about
    FIELD(int, atkFirstRate, 9);   // prefers a normal attack
    FIELD(int, canSkillRate, 100);
    FIELD(int, canChangeHeroRate, 100);
};
