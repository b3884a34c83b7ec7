/*
 * Runs share 4 of the enemies through the common skill and death checks.
 */
#include "tests/support/Duel.hpp"
#include "tests/support/EnemyChecks.hpp"

TEST_CASE("every enemy uses all its skills and hurts the hero, part 4") { EnemyChecks::UseAllSkills(4); }
TEST_CASE("every enemy can be killed at any moment of any skill, part 4") { EnemyChecks::DieAtAnyMoment(4); }
