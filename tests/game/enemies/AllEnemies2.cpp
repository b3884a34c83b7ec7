/*
 * Runs share 2 of the enemies through the common skill and death checks.
 */
#include "tests/support/Duel.hpp"
#include "tests/support/EnemyChecks.hpp"

TEST_CASE("every enemy uses all its skills and hurts the hero, part 2") { EnemyChecks::UseAllSkills(2); }
TEST_CASE("every enemy can be killed at any moment of any skill, part 2") { EnemyChecks::DieAtAnyMoment(2); }
