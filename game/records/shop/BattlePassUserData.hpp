#pragma once
#include "game/config/shop/BattlePassType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/records/Flag.hpp"

class BattlePassItemData;
class BattlePassLevelData;

// The player's progress in one level of a pass, and the rewards claimed there.
class BattlePassLevelUserData {
public:
    KEYED("00", BattlePassType, battlePassType);
    KEYED("01", int, level);
    KEYED("02", int, point);
    KEYED("03", bool, isBuy);                       // whether the paid track was bought
    KEYED("04", std::vector<Flag>, isClaimedFree);  // by step; missing entries count as not claimed
    KEYED("05", std::vector<Flag>, isClaimedPaid);

    std::shared_ptr<BattlePassLevelData> GetLocalData() const;  // null if the shop no longer has this level
    std::shared_ptr<BattlePassLevelData> GetLocalDataLevel(int otherLevel) const;

    void UpdatePoint(int chapterMode, int stage);  // for campaign passes: raises the points to the furthest stage won
    void AddPoint(int more, bool canSave);
    void Buy();
    void ResetData();  // call it when a new season begins

    int NextStep() const;  // index of the first step that is not reached yet; the number of steps if there is none

    // Whether the step was reached, and its reward is not claimed yet. A paid reward also needs the paid track.
    bool CanClaimFree(int index) { return CanClaim(free, index); }
    bool CanClaimPaid(int index) { return CanClaim(paid, index); }
    bool CanClaim(int index) { return CanClaimFree(index) || CanClaimPaid(index); }
    bool CanClaimAllFree() { return CanClaimAny(free); }  // whether any step can be claimed
    bool CanClaimAllPaid() { return CanClaimAny(paid); }
    bool CanClaimAll() { return CanClaimAllFree() || CanClaimAllPaid(); }
    bool CanShowNotiFree() { return CanClaimAllFree(); }
    bool CanShowNotiPaid() { return CanClaimAllPaid(); }
    bool CanShowNoti() { return CanClaimAll(); }

    // These functions mark steps as claimed; the caller grants the rewards. ClaimFree and ClaimPaid return true if all steps
    // are claimed now, and the pass has moved to its next level. selectItemKey: finds the rewards that the player has chosen.
    bool ClaimFree(int index) { return Claim(free, index); }
    bool ClaimPaid(int index) { return Claim(paid, index); }
    BaseItems ClaimAllFree(const std::string& selectItemKey) { return ClaimEvery(free, selectItemKey); }
    BaseItems ClaimAllPaid(const std::string& selectItemKey) { return ClaimEvery(paid, selectItemKey); }
    BaseItems ClaimAll(const std::string& selectItemKey);
    bool CheckClaimAndNextLevel();  // moves to the next level when all steps are claimed on both tracks

    bool IsClaimedFree(int index) const { return IsClaimed(free, index); }
    bool IsClaimedPaid(int index) const { return IsClaimed(paid, index); }
    bool IsClaimedAllFree() { return IsClaimedEvery(free); }
    bool IsClaimedAllPaid() { return IsClaimedEvery(paid); }
    bool IsClaimedAll() { return IsClaimedAllFree() && IsClaimedAllPaid(); }

private:
    struct Track {
        std::vector<Flag> BattlePassLevelUserData::* claimed;
        BaseItems BattlePassItemData::* rewards;
    };
    static const Track free, paid;
    const std::vector<std::shared_ptr<BattlePassItemData>>& Steps() const;
    std::vector<Flag>& Claimed(const Track& track);
    bool IsClaimed(const Track& track, int index) const;
    bool IsClaimedEvery(const Track& track);
    bool CanClaim(const Track& track, int index);
    bool CanClaimAny(const Track& track);
    bool Claim(const Track& track, int index);
    BaseItems ClaimEvery(const Track& track, const std::string& selectItemKey);
};

class BattlePassUserData {  // the player's progress in all levels of a pass
public:
    KEYED("00", BattlePassType, battlePassType);
    KEYED("01", std::vector<std::shared_ptr<BattlePassLevelUserData>>, levels);
    KEYED("02", int, currentLevel);

    BattlePassLevelUserData& GetLevel(int level);
    BattlePassLevelUserData& GetCurrentLevel() { return GetLevel(currentLevel); }
    void NextLevel();  // moves to the next level, if there is one
    void ResetData();  // resets all levels
    bool CanShowNoti() { return CanShowNoti(currentLevel); }
    bool CanShowNoti(int level) { return GetLevel(level).CanClaimAll(); }
};
