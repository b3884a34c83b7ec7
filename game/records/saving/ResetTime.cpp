#include "game/records/saving/ResetTime.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"

bool ResetTime::BeginDay(int64_t& timeReset) { return Begin(timeReset, GameSetup::Time().EndTimeOfDaySeconds()); }
// Subtracts a second, so that a week ends in the same second as its last day.
bool ResetTime::BeginWeek(int64_t& timeReset) { return Begin(timeReset, GameSetup::Time().GetEndTimeOfWeekSeconds() - 1); }

bool ResetTime::Begin(int64_t& timeReset, int64_t endOfPeriod) {
    PullBack(timeReset, endOfPeriod);
    if (!GameSetup::Time().IsSyncedTime() || timeReset >= GameSetup::Time().NowInSeconds()) return false;
    timeReset = endOfPeriod;
    return true;
}

void ResetTime::PullBack(int64_t& time, int64_t latest) {
    if (!GameSetup::Time().IsSyncedTime() || time <= latest) return;
    time = latest;
    // Saves at once. Otherwise each start would load the wrong time again and move it to the end of that day, so that the
    // reset would never come.
    PlayerSave().SaveData();
}
