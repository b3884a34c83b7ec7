#pragma once
#include "game/records/ClaimUserData.hpp"
#include "game/records/liveops/QuestUserData.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

// A new player's first week: what was reached, and which rewards were claimed. The newcomer table has the rewards; the
// callers of the claim functions grant them.
class NewComerRoamingData : public RoamingData<NewComerRoamingData> {
public:
    using Claims = std::vector<std::shared_ptr<ClaimUserData>>;
    KEYED("01", int, indexLoginClaim);  // number of days whose reward was claimed
    KEYED("02", Claims, levelUps);
    KEYED("03", float, pointGacha);
    KEYED("04", Claims, gachas);
    KEYED("05", Claims, bundles);
    KEYED("06", QuestUserDatas, dailyQuests);
    KEYED("07", int64_t, timeResetDaily);  // time when the next day begins
    KEYED("08", Claims, questRewards);
    KEYED("09", float, pointQuest);
    KEYED("012", int, indexDay);  // number of days that have begun
    KEYED("013", int64_t, timeStart);
    KEYED("014", bool, isOpen);  // whether the first week has begun; stays true after its end
    KEYED("015", bool, isPaid);  // whether PayRewards has been called at the end of the week

    bool IsOpen() const { return isOpen && GetTimeRemain() > 0; }
    int64_t GetTimeRemain() const;
    int GetIndexDay() const { return indexDay - 1; }  // index of the current day
    QuestUserData& GetDailyQuest(int id) { return GetOrCreate(dailyQuests, &QuestUserData::id, id); }

    bool CanClaimLogin() const;
    bool CanClaimLogin(int index) const { return CanClaimLogin() && index < indexDay; }
    void ClaimAllLogin();

    bool CanClaimLevelUp(int index) const;
    bool CanShowNotiLevelUp() const;
    bool IsClaimLevelUp(int index) const { return IsClaimed(levelUps, index); }
    void ClaimLevelUp(int index) { Claim(levelUps, index); }

    void AddPointGacha(int point);  // call it when the player draws with premium or skull tickets
    bool CanShowNotiGacha() const;
    bool IsClaimedGacha(int index) const { return IsClaimed(gachas, index); }
    void ClaimGacha(int index) { Claim(gachas, index); }

    bool CanClaimBundle(int index) const;  // whether the player has spent enough money, and not claimed the bundle yet
    bool CanShowNotiBundle() const { return CanClaimBundle(0) || CanClaimBundle(1); }
    bool IsClaimedBunlde(int index) const { return IsClaimed(bundles, index); }
    void BuyBundle(int index) { Claim(bundles, index); }

    void AddPointQuest(int point);
    bool CanClaimBonusQuest() const;
    bool IsClaimedQuestReward(int index) const { return IsClaimed(questRewards, index); }
    void ClaimQuestReward(int index) { Claim(questRewards, index); }

    void Repair() override;
    void RefreshData() override;

private:
    static bool IsClaimed(const Claims& claims, int index);
    void Claim(Claims& claims, int index);
    void PayRewards();
};
