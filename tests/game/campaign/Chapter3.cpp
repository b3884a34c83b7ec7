/*
 * Runs the shared chapter checks on index 2, the third chapter.
 */
#include "tests/support/ChapterPlay.hpp"

TEST_CASE("Each stage of chapter 3 is won at its recommended power") { CheckChapterIsWon(2); }
TEST_CASE("Chapter 3 is won in the harder modes") { CheckHarderModesAreWon(2); }
