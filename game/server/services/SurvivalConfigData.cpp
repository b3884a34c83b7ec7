#include "game/server/services/SurvivalConfigData.hpp"

#include <cmath>

#include "game/core/GameSetup.hpp"

bool SurvivalConfigData::IsMaintained() const {
    int64_t now = GameSetup::Time().NowInSeconds();
    return GetEndTimeCanPlay() <= now && now < GetTimeNextSeason();
}

int SurvivalConfigData::MapCurrent() const {
    return GameSetup::IsTest() && GameSetup::Instance()->mapSurvivalTest >= 0 ? GameSetup::Instance()->mapSurvivalTest
                                                                              : mapCurrent;
}

// Both sides divide in single precision.
static int Quotient(int64_t time, int64_t length) { return length > 0 ? int(std::floor(float(time) / float(length))) : 0; }

int SurvivalConfigData::CalculateSurvivalSeasonCurrent() const {
    int64_t time = GameSetup::Time().NowInSeconds() - StartTime, season = SeasonTime + MaintenanceTime,
            pair = 2 * season + MaintenanaceTimeHoliday;
    int pairs = Quotient(time, pair);
    return 2 * pairs + (time - pairs * pair > season);
}
int SurvivalConfigData::CalculateArenaSeasonCurrent() const {
    return Quotient(GameSetup::Time().NowInSeconds() - StartTime, SeasonTime + MaintenanceTime);
}
