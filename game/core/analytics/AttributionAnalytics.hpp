// Events for the attribution service. Only GameAnalytics calls these, once sending is allowed.
#pragma once
#include <string>

class AttributionAnalytics {
public:
    static void Init(bool isTest);
    static void FirstOpen();
    static void AdComplete(const std::string& adType, const std::string& adLocation);
    static void TutorialBegin();
    static void TutorialStep(int step);
    static void TutorialComplete();
    static void LevelUnlock(int stage);
    static void LogAdRevenue(const std::string& adNetwork, const std::string& adUnit, double revenue, int stageCurrent);
};
