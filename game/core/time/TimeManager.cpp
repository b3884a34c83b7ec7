/*
 * Keeps the time as one offset, baseMilliseconds, to which NowInMiniSeconds adds the running
 * Clock::real. The constructor and Setup set this offset, AddTimeServer shifts it, and the limits
 * of the day and week are worked out from the sum. The static functions leave the offset alone:
 * they turn a given time into a UTC date, or a duration into text. Durations with words go through
 * InWords and the translations, the others through fixed formats.
 */
#include "game/core/time/TimeManager.hpp"

#include <fmt/format.h>

#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/services/WallClock.hpp"
#include "game/core/text/GameLocalize.hpp"

// The length of a UTC day in seconds. Calendar arithmetic uses it even when timeSecondsInDayConfig
// holds a shorter game day.
static constexpr int64_t day = 86400;

static int64_t RealMilliseconds() { return int64_t(Clock::real * 1000); }

// Subtracting the running time here lets NowInMiniSeconds add it back later. With a device time of
// 1000000 ms and Clock::real at 5, the base is 995000; ten seconds later the sum is 995000 + 15000
// = 1010000.
TimeManager::TimeManager() : baseMilliseconds(WallClock::Milliseconds() - RealMilliseconds()) {}

void TimeManager::Setup(int64_t timeServer, bool isSyncSuccess, int64_t dayLength) {
    if (isSyncedTime) return;
    // An unsuccessful sync still sets the clock and the day length below, but leaves this flag
    // false so that a later call can replace both.
    isSyncedTime = isSyncSuccess;
    baseMilliseconds = timeServer * 1000 - RealMilliseconds();
    timeSecondsInDayConfig = dayLength;
    int64_t now = NowInSeconds();
    Log::Info("[Time] Current time UTC: {} {}", FormatSecondsToYYYYMMDD(now), FormatSecondsToHHMMSS(now % day));
    Log::Info("[Time] Is sync time success: {}", isSyncSuccess ? "True" : "False");
}

void TimeManager::AddTimeServer(int64_t seconds) {
    baseMilliseconds += seconds * 1000;
    hasAddTimeFake = true;
}

int64_t TimeManager::NowInMiniSeconds() const { return baseMilliseconds + RealMilliseconds(); }

// Tests may set a shorter game day. The time since its start and the time until its end then shrink in proportion.
static int64_t ScaleToDay(const TimeManager& time, int64_t milliseconds) {
    // Scales the distance from now, not the time itself. At noon of day 0 (43200 s) with a game
    // day of 8640 s, the end is 43199.999 * 0.1 s ahead and becomes 47519, and the start becomes
    // 38880.
    int64_t now = time.NowInMiniSeconds();
    double seconds = double(milliseconds - now) / 1000 * double(time.TimeSecondsInDay()) / double(day);
    return int64_t(std::floor((double(now) / 1000 + seconds)));
}
// The millisecond taken off makes the result the last second of the day, such as 86399 for day 0,
// instead of the first second of the next.
int64_t TimeManager::EndTimeOfDaySeconds() const { return ScaleToDay(*this, (NowInSeconds() / day + 1) * day * 1000 - 1); }
// The added millisecond keeps a small rounding error in the floating-point sum from making floor
// return the second before the day begins.
int64_t TimeManager::StartTimeOfDaySeconds() const { return ScaleToDay(*this, NowInSeconds() / day * day * 1000 + 1); }
int64_t TimeManager::AddDayToSeconds(float days) const {
    return int64_t(double(NowInMiniSeconds()) / 1000 + double(days * TimeSecondsInDay()));
}
int TimeManager::GetDayTimeToNow(int64_t timeCheckIn) const {
    // Measures elapsed time, not calendar dates: 36 hours are 1.5 days and give 2, and 60 hours
    // are 2.5 days and give 2 as well.
    return int(std::nearbyint(float(NowInSeconds() - timeCheckIn) / TimeSecondsInDay()));
}

int64_t TimeManager::GetEndTimeOfWeekSeconds() const {
    int64_t today = NowInSeconds() / day;
    int64_t sinceMonday = (today + 3) % 7;  // 1970 began on a Thursday
    // Day 0 has sinceMonday 3, so its week ends on day 0 + 7 - 3 = 4, a Monday. On a Monday
    // itself, the result is seven days ahead.
    return (today + 7 - sinceMonday) * day;
}

int64_t TimeManager::GetTimeEndDayInSeconds(int64_t time) { return (time / day + 1) * day - 1; }

static std::tm CalendarOf(int64_t time) {
    std::time_t value = time;
    std::tm parts{};
    gmtime_r(&value, &parts);
    return parts;
}
int64_t TimeManager::FormatTimeToDays(int64_t time) {
    std::tm date = CalendarOf(time);
    return (date.tm_year + 1900) * 10000 + (date.tm_mon + 1) * 100 + date.tm_mday;
}
int64_t TimeManager::FormatTimeToSeconds(int64_t time) {
    std::tm date = CalendarOf(time);
    // Hours 0 and 12 both become 12, and hour 15 becomes 3.
    int hour = date.tm_hour % 12 == 0 ? 12 : date.tm_hour % 12;
    return FormatTimeToDays(time) * 1000000 + hour * 10000 + date.tm_min * 100 + date.tm_sec;
}
std::string TimeManager::FormatSecondsToYYYYMMDD(int64_t time) {
    std::tm date = CalendarOf(time);
    return fmt::format("{:04}-{:02}-{:02}", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday);
}

// ---- durations

// The text contains the words for days, hours and so on, so it comes from the translations.
static std::string InWords(const char* term, int64_t t) {
    // Translations depend on this order of values: 93784 seconds pass 1, 2, 3 and 4. The hours
    // stay below 24 here, whereas FormatSecondsToHHMMSS lets them grow to 26.
    return GameLocalize::GetTextFormat(term, {t / day, t / 3600 % 24, t / 60 % 60, t % 60});
}

std::string TimeManager::FormatSecondsToDDHHMMSS(int64_t t) { return t <= 0 ? "00:00:00:00" : InWords("common/time_days", t); }
std::string TimeManager::FormatSecondsToHHMMSS(int64_t t) {
    return t <= 0 ? "00:00:00" : fmt::format("{:02}:{:02}:{:02}", t / 3600, t / 60 % 60, t % 60);
}
std::string TimeManager::FormatSecondsToDDHHMMSSFull(int64_t t) {
    return t <= 0 ? "00:00:00:00" : InWords("common/time_days_full", t);
}
std::string TimeManager::FormatSecondsToHHMMSSFull(int64_t t) {
    return t <= 0 ? "00:00:00" : InWords("common/time_hours_full", t);
}
std::string TimeManager::FormatSecondsToMMSS(int64_t t) { return t <= 0 ? "0:00" : fmt::format("{}:{:02}", t / 60, t % 60); }
std::string TimeManager::FormatSecondsToHHMM(int64_t t) {
    return t <= 0 ? "00h00m" : fmt::format("{:02}h{:02}m", t / 3600, t / 60 % 60);
}
std::string TimeManager::FormtSecondsToAuto(int64_t t) {
    // Exactly one day still appears as 24:00:00; days are split off from 86401 seconds on.
    return t <= day ? FormatSecondsToHHMMSS(t) : FormatSecondsToDDHHMMSS(t);
}
std::string TimeManager::FormtSecondsToAutoFull(int64_t t) {
    return t <= day ? FormatSecondsToHHMMSSFull(t) : FormatSecondsToDDHHMMSSFull(t);
}

std::string TimeManager::FormatSecondsToDDHHMMSS(int64_t t, const std::string& formatDay, const std::string& formatHour,
                                                 const std::string& formatMinutes, const std::string& formatSeconds) {
    // Pads no numbers and has no special text for zero: 93784 with the units d, h, m and s gives
    // "1d : 2h : 3m : 4s".
    return fmt::format("{}{} : {}{} : {}{} : {}{}", t / day, formatDay, t / 3600 % 24, formatHour, t / 60 % 60, formatMinutes,
                       t % 60, formatSeconds);
}
std::string TimeManager::FormatSecondsToHHMMSS(int64_t t, const std::string& formatHour, const std::string& formatMinutes,
                                               const std::string& formatSeconds) {
    return fmt::format("{}{} : {}{} : {}{}", t / 3600, formatHour, t / 60 % 60, formatMinutes, t % 60, formatSeconds);
}
