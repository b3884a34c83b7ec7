#include "game/records/AnalyticsRoamingData.hpp"

#include "game/core/GameSetup.hpp"
#include "game/records/BaseRoamingData.hpp"

REGISTER_RECORD(AnalyticsRoamingData);

void AnalyticsRoamingData::AddTimePLaying() {
    int64_t now = int64_t(Clock::now);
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
    if (nextTimeDayPlaying < now) {
        dayPlaying++;
        nextTimeDayPlaying = GameSetup::Time().EndTimeOfDaySeconds();
    }
    canShowOperator |= isOperator;
    isAccountTest |= GameSetup::IsTest();
    if (timeFirstOpen == 0) timeFirstOpen = now - dayPlaying * int64_t(86400);
}
