/*
 * Runs the shared chapter checks on index 0, since chapters count from zero.
 */
#include "tests/support/ChapterPlay.hpp"

TEST_CASE("Each stage of chapter 1 is won at its recommended power") { CheckChapterIsWon(0); }
TEST_CASE("Chapter 1 is won in the harder modes") { CheckHarderModesAreWon(0); }
