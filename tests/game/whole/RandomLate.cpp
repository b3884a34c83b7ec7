/*
 * Raises the save through the player's menu before playing randomly.
 */
#include "tests/support/RandomPlayer.hpp"

TEST_CASE("Random play from a late save") {
    RandomPlayer player;
    player.menu.MakeVeteran();
    player.menu.GrowHeroes();
    player.Play();
}
