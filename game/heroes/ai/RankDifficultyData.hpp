#pragma once
#include "engine/core/Type.hpp"

// The settings of HeroNormalAI for one difficulty. Rates are percentages of its decisions; delays are pauses in seconds, in
// which the hero does nothing.
struct RankDifficultyData {
    FIELD(std::string, name);                      // a name for readers of the file
    FIELD(float, canAIAfterComboAtkDelay);         // pause after every combo; the three pauses below come on top of it
    FIELD(float, canAIAfterAtkAirDelay, 1);        // pause after a full air combo
    FIELD(float, canAIAfterChargeAtkAirDelay, 1);  // pause after a charged attack in the air
    FIELD(float, canAIAfterChargeAtkDelay, 1);     // pause after a charged attack on the ground
    FIELD(float, skillRangeOffset);                // how far the AI misjudges the range of skills, up or down
    FIELD(float, chargeAtkRangeOffset);
    FIELD(float, jumpChargeAtkRangeOffset);
    FIELD(int,
          nonAtkActionRate);  // percent of decisions, 12 a second, to run or jump instead of attacking; ignored from Diamond on
    FIELD(int, atkFirstRate, 9);  // rate of trying a normal attack before skills and other moves
    FIELD(int, canSkillRate, 100);
    FIELD(int, canChangeHeroRate, 100);
};
