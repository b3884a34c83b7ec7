// The only clock of the game's rules: daily resets, refills, events and offers. It begins with the device's time, takes the
// server's once, and runs on from there whatever happens to the device's clock. All times are whole seconds since 1970, UTC.
#pragma once
#include <cstdint>
#include <string>

class TimeManager {
public:
    TimeManager();  // the device's time

    // The first time that comes from the server stands; later ones change nothing.
    void Setup(int64_t timeServer, bool isSyncSuccess, int64_t timeSecondsInDayConfig);
    void AddTimeServer(int64_t seconds);  // tests move the clock
    bool IsSyncedTime() const { return isSyncedTime; }
    bool HasAddTimeFake() const { return hasAddTimeFake; }
    float TimeSecondsInDay() const { return float(timeSecondsInDayConfig); }

    int64_t NowInSeconds() const { return NowInMiniSeconds() / 1000; }
    int64_t NowInMiniSeconds() const;

    // The game day is the UTC day, unless a test shortens it.
    int64_t EndTimeOfDaySeconds() const;
    int64_t StartTimeOfDaySeconds() const;
    int64_t TimeRemainOfDaySeconds() const { return EndTimeOfDaySeconds() - NowInSeconds(); }
    int64_t AddDayToSeconds(float day) const;
    int GetDayTimeToNow(int64_t timeCheckIn) const;  // days since then, to the nearest, halves to even

    int64_t GetEndTimeOfWeekSeconds() const;  // next Monday, 0:00 UTC
    int64_t TimeRemainEndOfWeekSeconds() const { return GetEndTimeOfWeekSeconds() - NowInSeconds(); }
    int64_t GetTimeRemainInSeconds(int64_t time) const { return time - NowInSeconds(); }

    static int64_t GetTimeEndDayInSeconds(int64_t time);       // the last second of that UTC day
    static int64_t FormatTimeToDays(int64_t time);             // 20261226
    static int64_t FormatTimeToSeconds(int64_t time);          // 20261226033045: the hours are those of a 12-hour clock
    static std::string FormatSecondsToYYYYMMDD(int64_t time);  // 2026-12-26

    static std::string FormatSecondsToDDHHMMSS(int64_t duration);      // 01:02:03:04
    static std::string FormatSecondsToHHMMSS(int64_t duration);        // 26:03:04
    static std::string FormatSecondsToDDHHMMSSFull(int64_t duration);  // 01d:02h:03m:04s
    static std::string FormatSecondsToHHMMSSFull(int64_t duration);    // 02h:03m:04s; whole days are dropped
    static std::string FormatSecondsToMMSS(int64_t duration);          // 62:05
    static std::string FormatSecondsToHHMM(int64_t duration);          // 26h03m
    static std::string FormtSecondsToAuto(int64_t duration);           // with days when there are more than one
    static std::string FormtSecondsToAutoFull(int64_t duration);
    static std::string FormatSecondsToDDHHMMSS(int64_t time, const std::string& formatDay, const std::string& formatHour,
                                               const std::string& formatMinutes, const std::string& formatSeconds);
    static std::string FormatSecondsToHHMMSS(int64_t time, const std::string& formatHour, const std::string& formatMinutes,
                                             const std::string& formatSeconds);

private:
    int64_t ScaleToDay(int64_t milliseconds) const;  // a moment of this day, seen through the day's length
    bool isSyncedTime = false, hasAddTimeFake = false;
    int64_t baseMilliseconds;  // the time when the real clock stood at 0
    int64_t timeSecondsInDayConfig = 86400;
};
