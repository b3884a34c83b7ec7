/*
 * Runs the shared chapter checks on index 3, the fourth chapter.
 */
#include "tests/support/ChapterPlay.hpp"

TEST_CASE("Each stage of chapter 4 is won at its recommended power") { CheckChapterIsWon(3); }
TEST_CASE("Chapter 4 is won in the harder modes") { CheckHarderModesAreWon(3); }
