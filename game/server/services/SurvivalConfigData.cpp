/*
 * Derives the current season and the maintenance state from the clock and the season times sent by
 * the server.
 */
#include "game/server/services/SurvivalConfigData.hpp"

#include <algorithm>
#include <cmath>

#include "game/core/GameSetup.hpp"
#include "game/server/BaseUserServerData.hpp"

bool SurvivalConfigData::IsMaintained() const {
    int64_t now = GameSetup::Time().NowInSeconds();
    return GetEndTimeCanPlay() <= now && now < GetTimeNextSeason();
}

int SurvivalConfigData::MapCurrent() const {
    return GameSetup::IsTest() && GameSetup::Instance()->mapSurvivalTest >= 0 ? GameSetup::Instance()->mapSurvivalTest
                                                                              : mapCurrent;
}

// Divides in single precision, like the server.
static int Quotient(int64_t time, int64_t length) {
    // Rounds down, so a time before the start gives a negative season: -5 / 12 becomes -1, not 0.
    return length > 0 ? int(std::clamp(std::floor(float(time) / float(length)), -1e9f, 1e9f)) : 0;
}

int SurvivalConfigData::CalculateSurvivalSeasonCurrent() const {
    int64_t time = GameSetup::Time().NowInSeconds() - StartTime, season = SeasonTime + MaintenanceTime,
            pair = 2 * season + MaintenanaceTimeHoliday;
    // With seasons of 10, maintenance of 2 and a holiday of 3, a pair lasts 27. Time 20 gives 0
    // pairs and 20 > 12, so season 1. Time 30 gives 1 pair with 3 left over, so season 2.
    int pairs = Quotient(time, pair);
    return 2 * pairs + (time - pairs * pair > season);
}
int SurvivalConfigData::CalculateArenaSeasonCurrent() const {
    return Quotient(GameSetup::Time().NowInSeconds() - StartTime, SeasonTime + MaintenanceTime);
}

bool SurvivalConfigData::CheckReply() const {
    std::array<int64_t, 5> numbers{SeasonTime, MaintenanceTime, MaintenanaceTimeHoliday, SeasonCurrent, mapCurrent};
    return IsPlausibleTime(StartTime) && std::ranges::all_of(numbers, IsPlausibleNumber);
}
