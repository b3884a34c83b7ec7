#pragma once
#include "game/records/modes/SeasonUserData.hpp"

enum class ArenaRankType : int;

// The player's season in the arena.
class ArenaUserData : public SeasonUserData {
public:
    KEYED("10", int64_t, timeAdsStamina);    // time when the shop's first offer, paid with a video, is available again
    KEYED("11", int, numberShowAdsStamina);  // additional entries bought in this season
    KEYED("13", QuestUserDatas, achievements);
    KEYED("14", QuestUserDatas, quests);  // today's quests
    KEYED("15", int, streakBattle);       // nothing sets it at present
    KEYED("16", int, refreshOptionFree);  // how often the player has changed the opponents for free today
    KEYED("17", int, refreshOptionGem);
    KEYED("18", int64_t, timeRefreshOption);        // end of the day on which the season was last reset
    KEYED("19", std::vector<int>, limitItemShops);  // purchases of each shop offer, see LimitItemShops
    KEYED("21", bool, CanCheckClaim);               // whether a past season may have an unclaimed reward
    KEYED("24", int64_t, scoreLast);                // the player's last known score in this season
    KEYED("25", int64_t, timeDailyQuest);           // time when quests and the counts of changed opponents restart

    bool CanShowAdsStamina() const { return GetNumberRemainShowAdsStamina() > 0; }
    int GetNumberRemainShowAdsStamina() const;
    void ShowAdsStamina();  // call it when the player has paid for another entry, with a video or gems
    bool CanRefreshOptonFree() const;
    void UseRefreshOptionFree();
    void UseRefreshOptionGem();
    ArenaRankType GetLastRank() const;

    void RefreshData() override;
    void CheatNextDay();  // makes the daily resets due, for tests

protected:
    void ResetData(const SurvivalConfigData*) override;
    Parts GetParts() override;
};
