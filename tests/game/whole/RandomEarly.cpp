/*
 * Starts the random player without preparing its save first.
 */
#include "tests/support/RandomPlayer.hpp"

TEST_CASE("Random play from an early save") { RandomPlayer().Play(); }
