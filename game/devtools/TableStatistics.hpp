// Samples the tables' random draws and logs the results. It logs them as errors so that they stand out.
#pragma once

enum class ChapterMode : int;

class TableStatistics {
public:
    // Logs the share of each grade in 10000 draws. Skull draws change the player's guarantee counters, like real ones.
    static void TestRandomNormal();
    static void TestRandomPremium();
    static void TestRandomSkull();

    static void RandomDrop();                                     // runs RandomMap for every open chapter and mode
    static void RandomMap(int chapter, ChapterMode chapterMode);  // logs the equipment that 100 runs of the farm stage grant
    static void LogIAPIndex();                                    // logs the store's products with their positions
};
