#pragma once
#include "game/records/Amount.hpp"
#include "game/records/modes/SeasonUserData.hpp"

// The player's score at a checkpoint of a run.
struct SurvivalScoreSave {
    KEYED("0", int, Wave);
    KEYED("1", int, Score);
    KEYED("2", int, Time);  // playing time in seconds
    KEYED("3", int, Kill);
};

// The player's part in the survival season.
class SurvivalUserData : public SeasonUserData {
public:
    using Scores = std::map<int, SurvivalScoreSave>;
    using Places = std::map<int, int>;
    KEYED("10", Amount, stamina);  // entries left: each run costs one
    KEYED("11", QuestUserDatas, achievements);
    KEYED("12", QuestUserDatas, quests);            // quests of the whole season
    KEYED("14", int64_t, timeAds);                  // time when the shop's first offer, paid with a video, is available again
    KEYED("15", std::vector<int>, limitItemShops);  // purchases of each shop offer, see LimitItemShops
    KEYED("16", int, numberShowAds);                // additional entries bought in this season
    KEYED("17", int, HighPoints);                   // the season's best score
    KEYED("18", int, HighKilleds);
    KEYED("19", int, SeasonCache);      // season of the server's latest configuration
    KEYED("120", bool, CanCheckClaim);  // whether a past season may have an unclaimed reward
    KEYED("121", int, HighWaves);
    KEYED("122", Places, mapFakeScore);  // the rank shown to the player, by season
    KEYED("124", Scores, mapScore);      // scores at checkpoints, by map and wave; see GetMapKey

    bool CanUseStamina() const { return stamina > 0; }
    void UseStamina() { AddStamina(-1); }
    void CheatAddStamina() { AddStamina(10); }  // adds entries, for tests
    bool CanShowAdsStamina() const { return GetNumberRemainShowAdsStamina() > 0; }
    int GetNumberRemainShowAdsStamina() const;
    void ShowAdsStamina(Action<> onEnter);  // grants an entry paid with a video or gems; runs onEnter when its popup closes

    static int GetMapKey(int map, int wave);
    const SurvivalScoreSave* GetScore(int map, int wave) const;  // null if the player has not reached that wave
    void SetScore(int map, int wave, const SurvivalScoreSave& score) { mapScore[GetMapKey(map, wave)] = score; }
    int FindHighWave(int map) const;  // the highest wave with a stored score on this map; 0 if there is none
    bool CanSkipSurvival() const;     // whether a video can skip the first waves of the chosen map

    void SetIndexFake(int season, int index);
    int GetIndexFake(int season) const;  // the rank shown in that season; -1 if there was none

    void SetDataServer(const SurvivalConfigData& config) override;
    void RefreshData() override;

protected:
    void ResetData(const SurvivalConfigData* config) override;
    Parts GetParts() override;

private:
    void AddStamina(int number);
};
