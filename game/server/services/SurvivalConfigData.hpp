#pragma once
#include "engine/core/Type.hpp"

// When the seasons of a mode are played, as its server tells. A season is followed by maintenance, every second one by a
// longer one. All times are seconds.
class SurvivalConfigData {
public:
    KEYED("start_time", int64_t, StartTime);  // of season 0
    KEYED("season_time", int64_t, SeasonTime);
    KEYED("maintenance_time", int64_t, MaintenanceTime);
    KEYED("maintenance_time_holiday", int64_t, MaintenanaceTimeHoliday);  // what every second one takes longer
    KEYED("season_current", int, SeasonCurrent);
    KEYED("map_current", int, mapCurrent);  // see MapCurrent
    int64_t TimeNextSeasonCache = 0;        // when this came, the next season began here

    int64_t GetStartSeasonTime() const { return StartOf(SeasonCurrent); }
    int64_t GetEndTimeCanPlay() const { return StartOf(SeasonCurrent) + SeasonTime; }
    int64_t GetTimeNextSeason() const { return StartOf(SeasonCurrent + 1); }
    bool IsMaintained() const;
    int MapCurrent() const;  // where the season is played, unless a test build says otherwise

    // The season by the clock. Server and game work it out alike, down to the second.
    int CalculateSurvivalSeasonCurrent() const;
    int CalculateArenaSeasonCurrent() const;  // all of whose breaks are equal

    bool CheckReply() const;

private:
    int64_t StartOf(int season) const {
        return StartTime + season * (SeasonTime + MaintenanceTime) + season / 2 * MaintenanaceTimeHoliday;
    }
};
