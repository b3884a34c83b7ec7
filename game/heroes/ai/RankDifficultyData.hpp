#pragma once
#include "engine/core/Type.hpp"

// The settings of HeroNormalAI for one difficulty. Rates are percentages of its decisions, of which it makes 12 a second; delays
// are pauses in seconds, in which the hero does nothing.
struct RankDifficultyData {
    FIELD(std::string, name);                      // a name for readers of the file
    FIELD(float, canAIAfterComboAtkDelay);         // pause after every combo; the three pauses below come on top of it
    FIELD(float, canAIAfterAtkAirDelay, 1);        // pause after a full air combo
    FIELD(float, canAIAfterChargeAtkAirDelay, 1);  // pause after a charged attack in the air
    FIELD(float, canAIAfterChargeAtkDelay, 1);     // pause after a charged attack on the ground
    FIELD(float, skillRangeOffset);                // how far the AI misjudges the range of skills, up or down
    FIELD(float, chargeAtkRangeOffset);
    FIELD(float, jumpChargeAtkRangeOffset);
    FIELD(int, nonAtkActionRate);  // rate of running or jumping instead of attacking; ignored at rank Diamond and above
    FIELD(int, atkFirstRate, 9);   // rate of trying a normal attack before skills and other moves
    FIELD(int, canSkillRate, 100);
    FIELD(int, canChangeHeroRate, 100);
};
