#pragma once
#include "engine/core/Type.hpp"

// The season times of a mode, as sent by the server. Each season is followed by maintenance, which is longer after every second
// season. All times are seconds.
class SurvivalConfigData {
public:
    KEYED("start_time", int64_t, StartTime);  // start of season 0
    KEYED("season_time", int64_t, SeasonTime);
    KEYED("maintenance_time", int64_t, MaintenanceTime);
    KEYED("maintenance_time_holiday", int64_t, MaintenanaceTimeHoliday);  // added to every second maintenance
    KEYED("season_current", int, SeasonCurrent);
    KEYED("map_current", int, mapCurrent);  // read it with MapCurrent

    int64_t GetStartSeasonTime() const { return StartOf(SeasonCurrent); }
    int64_t GetEndTimeCanPlay() const { return StartOf(SeasonCurrent) + SeasonTime; }
    int64_t GetTimeNextSeason() const { return StartOf(SeasonCurrent + 1); }
    bool IsMaintained() const;
    int MapCurrent() const;  // map of the season; test builds can override it

    // The current season by the clock. Server and game must get the same result, to the second.
    int CalculateSurvivalSeasonCurrent() const;
    int CalculateArenaSeasonCurrent() const;  // as above, but the arena's maintenance always takes equally long

    bool CheckReply() const;  // false for impossible values: GameClient then refuses the reply

private:
    int64_t StartOf(int season) const {
        return StartTime + season * (SeasonTime + MaintenanceTime) + season / 2 * MaintenanaceTimeHoliday;
    }
};
