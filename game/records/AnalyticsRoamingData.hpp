#pragma once
#include "engine/core/Clock.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// Statistics of how the player plays, for offers and analytics, and the settings of developers.
class AnalyticsRoamingData : public RoamingData<AnalyticsRoamingData> {
public:
    using Counts = std::map<std::string, int>;
    using StageCounts = std::map<int, int>;
    KEYED("00", bool, isAccountTest);          // whether a test build or items for developers have changed the save
    KEYED("01", int, dayPlaying);              // number of days on which the game was running
    KEYED("02", int64_t, nextTimeDayPlaying);  // time when dayPlaying next increases
    KEYED("03", int64_t, timePlaying);         // seconds of game time so far
    KEYED("04", bool, isFirstOpen);            // whether the first start has been reported
    KEYED("05", StageCounts, numberPlay);      // number of battles by stage
    KEYED("06", Counts, numberShowPopup);      // how often each popup was shown
    KEYED("07", bool, isOperator);             // whether the player may look at the saves of others
    KEYED("08", int64_t, timeFirstOpen);       // time of the first start; an estimate in saves that are older than this field
    KEYED("09", int, numberShowAds);           // number of videos watched, or skipped after a purchase that removes ads

    // Like numberShowPopup, but not saved: counts since the start of the program.
    Counts numberShowPopupNotSave;
    bool canShowOperator = false;  // shows the operators' screen; also set while another player's save is open
    bool canHideBattleUI = false;  // hides the HUD, for recording videos of the game

    float TimePlayingToDay() const { return float(timePlaying) / 86400; }
    void AddTimePLaying();  // increases timePlaying by the time since the last call
    void AddNumberPlay(int mapCalculateId) { numberPlay[mapCalculateId]++; }
    int GetNumberPlay(int mapCalculateId) const { return Count(numberPlay, mapCalculateId); }

    void AddNumberShowPopup(const std::string& key, bool canSave);
    int GetNumberShowPopup(const std::string& key) const { return Count(numberShowPopup, key); }
    bool CanShowPopup(const std::string& key) const { return GetNumberShowPopup(key) == 0; }
    void AddNumberShowPopupNotSave(const std::string& key) { numberShowPopupNotSave[key]++; }
    int GetNumberShowPopupNotSave(const std::string& key) const { return Count(numberShowPopupNotSave, key); }
    bool CanShowPopupNotSave(const std::string& key) const { return GetNumberShowPopupNotSave(key) == 0; }

    void ShowAds();  // counts a video in numberShowAds, and saves
    void Repair() override;
    void RefreshData() override;

private:
    template <class Map> static int Count(const Map& counts, const typename Map::key_type& key) {
        auto found = counts.find(key);
        return found == counts.end() ? 0 : found->second;
    }
    // Time of the last AddTimePLaying. Starts at the current time, so that time before the save was loaded is not counted.
    int64_t timeSetPlayingPrev = int64_t(Clock::now);
};
