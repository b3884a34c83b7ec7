// The player's progress in one chapter of the campaign. Entries come into being when they are first asked for.
#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/items/BaseItem.hpp"
#include "game/records/Flag.hpp"

struct StageUserData {
    KEYED("00", int, id);
    KEYED("01", bool, isComplete);
    KEYED("02", int, star);  // see AddStar
    KEYED("03", bool, rewardHideChest);
    KEYED("04", std::vector<Flag>, isCompleteQuests);  // see IsCompleteQuests

    void AddStar(int won);                  // the best victory counts
    std::vector<Flag>& IsCompleteQuests();  // which of the two further stars the last good victory earned
    void CompleteQuests(bool quest2, bool quest3);
};

struct CampaignModeUserData {
    KEYED("00", ChapterMode, modeType);
    KEYED("01", std::vector<std::shared_ptr<StageUserData>>, stages);  // the farm stage among them, with an id below 0
    KEYED("02", std::vector<Flag>, rewarded);                          // see Rewarded

    StageUserData& GetStage(int id);
    StageUserData& GetStageLastComplete();  // the first stage before one has been won
    int GetMaxStageComplete();              // -1 before the first stage has been won
    bool IsFinished();                      // the last one has been
    int GetAllStar() const;
    int GetAllHideChestReward() const;

    // ---- the chests for 15, 30 and 45 stars: one tap opens all that were reached
    static constexpr int chests = 3, starsOfChest = 15, allStars = chests * starsOfChest;
    bool CanReward();
    BaseItems GetItemReward(int chapterId);
    void SetReward();
    void SetReward(int id);  // only this one
    bool GetReward(int id);  // whether it was opened
    std::vector<Flag>& Rewarded();

private:
    bool IsWaiting(int chest) { return GetAllStar() >= starsOfChest * (chest + 1) && !GetReward(chest); }
};

struct MapUserData {
    KEYED("00", int, id);
    KEYED("01", std::vector<std::shared_ptr<CampaignModeUserData>>, modes);

    CampaignModeUserData& GetOrCreateChapterMode(ChapterMode mode);
    CampaignModeUserData* GetCampaignCurrent();  // the hardest mode in which a stage has been won, if any
};
