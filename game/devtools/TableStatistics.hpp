// Samples the tables' random draws and logs the results. It logs them as errors so that they stand out.
#pragma once

enum class ChapterMode : int;

class TableStatistics {
public:
    // Logs the share of each grade in 10000 draws. Draws for skull tickets count towards the player's guarantee of a high
    // grade, like real ones: see GachaInsuranceUserData.
    static void TestRandomNormal();
    static void TestRandomPremium();
    static void TestRandomSkull();

    static void RandomDrop();                                     // runs RandomMap for every open chapter and mode
    static void RandomMap(int chapter, ChapterMode chapterMode);  // logs the grades of equipment won in 100 farm stage runs
    static void LogIAPIndex();                                    // logs the store's products with their positions
};
