/*
 * Runs share 3 of the enemies through the common skill and death checks.
 */
#include "tests/support/Duel.hpp"
#include "tests/support/EnemyChecks.hpp"

TEST_CASE("every enemy uses all its skills and hurts the hero, part 3") { EnemyChecks::UseAllSkills(3); }
TEST_CASE("every enemy can be killed at any moment of any skill, part 3") { EnemyChecks::DieAtAnyMoment(3); }
