#pragma once
#include "game/records/modes/SeasonUserData.hpp"

enum class ArenaRankType : int;

// The player's season in the arena.
class ArenaUserData : public SeasonUserData {
public:
    KEYED("10", int64_t, timeAdsStamina);    // after it, the shop has another offer for a video
    KEYED("11", int, numberShowAdsStamina);  // further entries in this season
    KEYED("13", QuestUserDatas, achievements);
    KEYED("14", QuestUserDatas, quests);  // of today
    KEYED("15", int, streakBattle);
    KEYED("16", int, refreshOptionFree);  // how often the player asked for other opponents today
    KEYED("17", int, refreshOptionGem);
    KEYED("18", int64_t, timeRefreshOption);        // the end of the day of the last season reset
    KEYED("19", std::vector<int>, limitItemShops);  // see LimitItemShops
    KEYED("21", bool, CanCheckClaim);               // a season has ended that may owe a reward
    KEYED("24", int64_t, scoreLast);
    KEYED("25", int64_t, timeDailyQuest);  // after it, quests and opponents begin anew

    bool CanShowAdsStamina() const { return GetNumberRemainShowAdsStamina() > 0; }
    int GetNumberRemainShowAdsStamina() const;
    void ShowAdsStamina();  // a further entry was paid for, with a video or gems
    bool CanRefreshOptonFree() const;
    void UseRefreshOptionFree();
    void UseRefreshOptionGem();
    ArenaRankType GetLastRank() const;

    void RefreshData() override;
    void ResetData(const SurvivalConfigData*) override;
    void CheatNextDay();  // for tests

protected:
    Parts GetParts() override;
};
