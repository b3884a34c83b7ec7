/*
 * Counts days, seconds, popups and ads for the save. RefreshData runs when a save becomes current
 * and on a new day, and adds at most one day per call, however long the game was closed.
 */
#include "game/records/AnalyticsRoamingData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"

void AnalyticsRoamingData::AddTimePLaying() {
    int64_t now = int64_t(Clock::now);
    // The exchange returns the previous mark while setting the new one, so no span is counted
    // twice.
    timePlaying += now - std::exchange(timeSetPlayingPrev, now);
}

void AnalyticsRoamingData::AddNumberShowPopup(const std::string& key, bool canSave) {
    numberShowPopup[key]++;
    if (canSave) SaveData(false, false);
}

void AnalyticsRoamingData::ShowAds() {
    numberShowAds++;
    SaveData(false, false);
}

void AnalyticsRoamingData::RefreshData() {
    int64_t now = GameSetup::Time().NowInSeconds();
    ResetTime::PullBack(nextTimeDayPlaying, GameSetup::Time().EndTimeOfDaySeconds());
    if (nextTimeDayPlaying < now) {
        dayPlaying++;
        nextTimeDayPlaying = GameSetup::Time().EndTimeOfDaySeconds();
    }
    canShowOperator |= isOperator;
    isAccountTest |= GameSetup::IsTest();
    // Three counted days put an unset first start 259200 seconds before now.
    if (timeFirstOpen == 0) timeFirstOpen = now - dayPlaying * int64_t(86400);
}

void AnalyticsRoamingData::Repair() {
    ClampCount(dayPlaying);
    ClampCount(numberShowAds);
    ClampTime(timePlaying);
    for (auto& [stage, count] : numberPlay) ClampCount(count);
    for (auto& [popup, count] : numberShowPopup) ClampCount(count);
}
