/*
 * Runs the shared chapter checks on index 1, the second chapter.
 */
#include "tests/support/ChapterPlay.hpp"

TEST_CASE("Each stage of chapter 2 is won at its recommended power") { CheckChapterIsWon(1); }
TEST_CASE("Chapter 2 is won in the harder modes") { CheckHarderModesAreWon(1); }
