// Samples the tables' random draws and writes the results to the log, as errors so that they stand out.
#pragma once

enum class ChapterMode : int;

class TableStatistics {
public:
    // The share of each grade in 10000 draws. Skull draws move the player's guarantee counters, as real ones do.
    static void TestRandomNormal();
    static void TestRandomPremium();
    static void TestRandomSkull();

    static void RandomDrop();                                     // RandomMap for every open chapter and mode
    static void RandomMap(int chapter, ChapterMode chapterMode);  // the equipment that 100 runs of the farm stage pay
    static void LogIAPIndex();                                    // the store's products, by position
};
