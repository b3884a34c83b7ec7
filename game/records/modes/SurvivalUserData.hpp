#pragma once
#include "game/records/Amount.hpp"
#include "game/records/modes/SeasonUserData.hpp"

// What a run had come to at one of its checkpoints.
struct SurvivalScoreSave {
    KEYED("0", int, Wave);
    KEYED("1", int, Score);
    KEYED("2", int, Time);  // played, in seconds
    KEYED("3", int, Kill);
};

// The player's season in survival.
class SurvivalUserData : public SeasonUserData {
public:
    using Scores = std::map<int, SurvivalScoreSave>;
    using Places = std::map<int, int>;
    KEYED("10", Amount, stamina);  // each run takes one
    KEYED("11", QuestUserDatas, achievements);
    KEYED("12", QuestUserDatas, quests);            // of the season
    KEYED("14", int64_t, timeAds);                  // after it, the shop has another offer for a video
    KEYED("15", std::vector<int>, limitItemShops);  // see LimitItemShops
    KEYED("16", int, numberShowAds);                // further entries in this season
    KEYED("17", int, HighPoints);                   // the best of the season
    KEYED("18", int, HighKilleds);
    KEYED("19", int, SeasonCache);
    KEYED("120", bool, CanCheckClaim);  // a season has ended that may owe a reward
    KEYED("121", int, HighWaves);
    KEYED("122", Places, mapFakeScore);  // by season: the place that the player was shown
    KEYED("124", Scores, mapScore);      // checkpoints by map and wave, see GetMapKey

    bool CanUseStamina() const { return stamina > 0; }
    void UseStamina() { AddStamina(-1); }
    void CheatAddStamina() { AddStamina(10); }  // for tests
    bool CanShowAdsStamina() const { return GetNumberRemainShowAdsStamina() > 0; }
    int GetNumberRemainShowAdsStamina() const;
    void ShowAdsStamina(Action<> onEnter);  // a further entry was paid for, with a video or gems

    static int GetMapKey(int map, int wave);
    const SurvivalScoreSave* GetScore(int map, int wave) const;  // none where the player has not come
    void SetScore(int map, int wave, const SurvivalScoreSave& score) { mapScore[GetMapKey(map, wave)] = score; }
    int FindHighWave(int map) const;
    bool CanSkipSurvival() const;  // the first waves of the chosen map, for a video

    void SetIndexFake(int season, int index);
    int GetIndexFake(int season) const;  // -1: the player was shown none

    void SetDataServer(const SurvivalConfigData& config) override;
    void RefreshData() override;

protected:
    void ResetData(const SurvivalConfigData* config) override;
    Parts GetParts() override;

private:
    void AddStamina(int number);
};
