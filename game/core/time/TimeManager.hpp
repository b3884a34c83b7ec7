// The clock for daily resets, refills, events and offers. It starts with the device's time, adopts the server's once, and then
// ignores changes of the device's clock. Unless stated otherwise, times are whole seconds since 1970, UTC.
#pragma once
#include <cstdint>
#include <string>

class TimeManager {
public:
    TimeManager();

    // isSyncSuccess: whether timeServer comes from the server. Once a server time is set, later calls change nothing.
    void Setup(int64_t timeServer, bool isSyncSuccess, int64_t timeSecondsInDayConfig);
    void AddTimeServer(int64_t seconds);  // moves the clock, for tests
    bool IsSyncedTime() const { return isSyncedTime; }
    bool HasAddTimeFake() const { return hasAddTimeFake; }
    float TimeSecondsInDay() const { return float(timeSecondsInDayConfig); }

    int64_t NowInSeconds() const { return NowInMiniSeconds() / 1000; }
    int64_t NowInMiniSeconds() const;  // in milliseconds

    // The game day is the UTC day, unless a test shortens it.
    int64_t EndTimeOfDaySeconds() const;
    int64_t StartTimeOfDaySeconds() const;
    int64_t TimeRemainOfDaySeconds() const { return EndTimeOfDaySeconds() - NowInSeconds(); }
    int64_t AddDayToSeconds(float day) const;        // the time `day` game days from now
    int GetDayTimeToNow(int64_t timeCheckIn) const;  // days since timeCheckIn, rounded to the nearest; halves to even

    int64_t GetEndTimeOfWeekSeconds() const;  // next Monday, 0:00 UTC
    int64_t TimeRemainEndOfWeekSeconds() const { return GetEndTimeOfWeekSeconds() - NowInSeconds(); }
    int64_t GetTimeRemainInSeconds(int64_t time) const { return time - NowInSeconds(); }

    static int64_t GetTimeEndDayInSeconds(int64_t time);       // the last second of the UTC day in which `time` lies
    static int64_t FormatTimeToDays(int64_t time);             // such as 20261226
    static int64_t FormatTimeToSeconds(int64_t time);          // such as 20261226033045, with hours in 12-hour format
    static std::string FormatSecondsToYYYYMMDD(int64_t time);  // such as 2026-12-26

    static std::string FormatSecondsToDDHHMMSS(int64_t duration);      // such as 01:02:03:04
    static std::string FormatSecondsToHHMMSS(int64_t duration);        // such as 26:03:04
    static std::string FormatSecondsToDDHHMMSSFull(int64_t duration);  // such as 01d:02h:03m:04s
    static std::string FormatSecondsToHHMMSSFull(int64_t duration);    // such as 02h:03m:04s; whole days are dropped
    static std::string FormatSecondsToMMSS(int64_t duration);          // such as 62:05
    static std::string FormatSecondsToHHMM(int64_t duration);          // such as 26h03m
    static std::string FormtSecondsToAuto(int64_t duration);           // includes days if the duration is longer than one day
    static std::string FormtSecondsToAutoFull(int64_t duration);
    static std::string FormatSecondsToDDHHMMSS(int64_t time, const std::string& formatDay, const std::string& formatHour,
                                               const std::string& formatMinutes, const std::string& formatSeconds);
    static std::string FormatSecondsToHHMMSS(int64_t time, const std::string& formatHour, const std::string& formatMinutes,
                                             const std::string& formatSeconds);

private:
    bool isSyncedTime = false, hasAddTimeFake = false;
    int64_t baseMilliseconds;  // the game time when Clock::real was 0
    int64_t timeSecondsInDayConfig = 86400;
};
