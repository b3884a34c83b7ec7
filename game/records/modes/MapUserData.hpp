// The player's progress in a chapter of the campaign. Missing entries are created on first access.
#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/items/BaseItem.hpp"
#include "game/records/Flag.hpp"

struct StageUserData {
    KEYED("00", int, id);
    KEYED("01", bool, isComplete);
    KEYED("02", int, star);                            // set it with AddStar
    KEYED("03", bool, rewardHideChest);                // whether the player has got the item from the hidden chest
    KEYED("04", std::vector<Flag>, isCompleteQuests);  // read it with IsCompleteQuests

    void AddStar(int won);  // keeps the highest number of stars
    // The two extra goals that the player met in the same victory. A later victory that meets another goal replaces them, unless
    // both were met.
    std::vector<Flag>& IsCompleteQuests();
    void CompleteQuests(bool quest2, bool quest3);
};

struct CampaignModeUserData {
    KEYED("00", ChapterMode, modeType);
    KEYED("01", std::vector<std::shared_ptr<StageUserData>>, stages);  // includes the farm stage, whose id is negative
    KEYED("02", std::vector<Flag>, rewarded);                          // by chest: whether it was opened; see Rewarded

    StageUserData& GetStage(int id);
    StageUserData& GetStageLastComplete();  // stage 0 if none has been won
    int GetMaxStageComplete();              // -1 if none has been won
    bool IsFinished();                      // whether the last stage has been won
    int GetAllStar() const;
    int GetAllHideChestReward() const;

    // ---- the chests for 15, 30 and 45 stars. One tap opens all chests that were reached.
    static constexpr int chests = 3, starsOfChest = 15, allStars = chests * starsOfChest;
    bool CanReward();
    BaseItems GetItemReward(int chapterId);
    void SetReward();
    void SetReward(int id);  // marks only this chest as opened
    bool GetReward(int id);  // whether this chest was opened
    std::vector<Flag>& Rewarded();

private:
    bool IsWaiting(int chest) { return GetAllStar() >= starsOfChest * (chest + 1) && !GetReward(chest); }
};

struct MapUserData {
    KEYED("00", int, id);
    KEYED("01", std::vector<std::shared_ptr<CampaignModeUserData>>, modes);

    CampaignModeUserData& GetOrCreateChapterMode(ChapterMode mode);
    CampaignModeUserData* GetCampaignCurrent();  // the hardest difficulty with a won stage, or null
};
