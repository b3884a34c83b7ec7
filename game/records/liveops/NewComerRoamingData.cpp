/*
 * Runs a new player's first week: RefreshData opens it, counts the days on which the player
 * appears, and at the end calls PayRewards once for what was left unclaimed. Progress is kept as
 * day count, gacha points and quest points, while level and spending are read from other records.
 * Each reward track pairs such a value with a list of claims, whose ids are indexes into the
 * newcomer table. The claim methods only record the claim. RefreshData depends on a synced clock
 * and on its order of steps.
 */
#include "game/records/liveops/NewComerRoamingData.hpp"

#include <algorithm>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/NewComerTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/liveops/quests/NewComerDailyQuest.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/saving/ResetTime.hpp"
#include "game/records/saving/StoredRange.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

// Lets the item system treat quest points as an item: this reads the balance, and the handler
// below adds to it and names the record that changed.
COUNTS_ITEMS(NewComerPoint, [](int, int) { return int(PlayerSave().NewComerRoamingData().pointQuest); });
GRANTS_ITEMS(NewComerPoint, [](const BaseItem& reward, const std::string&) {
    NewComerRoamingData& record = PlayerSave().NewComerRoamingData();
    record.AddPointQuest(reward.quantity);
    return DataUtility::Granted{&record};
});

static NewComerTable& Table() { return BaseData::Instance().NewComerData(); }

int64_t NewComerRoamingData::GetTimeRemain() const {
    // Goes negative after the week. With timeStart still 0 it is far below zero, so callers that
    // need a started week test timeStart too.
    return timeStart + ConfigConstants::TimeOfWeekSeconds - GameSetup::Time().NowInSeconds();
}

void NewComerRoamingData::Repair() {
    ClampCount(indexDay);
    // Comes after indexDay is repaired, because std::clamp needs an upper bound that is not below
    // 0.
    indexLoginClaim = std::clamp(indexLoginClaim, 0, indexDay);
    ClampTime(timeStart);
}

void NewComerRoamingData::RefreshData() {
    const TimeManager& time = GameSetup::Time();
    if (!time.IsSyncedTime()) return;
    if (!isOpen && PlayerSave().AnalyticsRoamingData().dayPlaying >= 2) return;  // too late to start the first week
    // The exchange is evaluated last, so isPaid turns true only once the week is over, and before
    // paying. This also runs before indexDay grows: a player who began 3 days and returns much
    // later is paid for 3.
    if (isOpen && timeStart > 0 && GetTimeRemain() <= 0 && !std::exchange(isPaid, true)) PayRewards();
    bool isNewDay = ResetTime::BeginDay(timeResetDaily);
    // A running week changes only on a new day. An unopened week, or one without a start time,
    // passes here to be set up.
    if (isOpen && timeStart > 0 && !isNewDay) return;
    isOpen = true;
    if (timeStart <= 0) timeStart = time.NowInSeconds();
    // The first day makes this 1, so GetIndexDay gives 0.
    if (isNewDay) indexDay++;
    SaveData(false, false);
}

void NewComerRoamingData::PayRewards() {
    UnclaimedRewards& unclaimed = PlayerSave().EventOnlineRoamingData().unclaimedRewards;
    // First the quests, since their points may reach further rewards.
    for (int day = 0; day < std::min(indexDay, NewComerDailyQuest::numberDay); day++)
        unclaimed.Add(BaseQuestManager::NewComerDailyQuest().ClaimAll(day, false));
    BaseItems due;
    // With indexLoginClaim 3 and indexDay 5, gifts 3 and 4 are added and the loop ends at 5.
    for (; CanClaimLogin(); indexLoginClaim++) due.push_back(Table().logins[size_t(indexLoginClaim)]);
    auto take = [&](Claims& claims, int index, bool isReached, const std::shared_ptr<BaseItem>& reward) {
        if (!isReached || IsClaimed(claims, index)) return;
        // Records the claim before the reward is queued, so no later claim can give it again.
        Claim(claims, index);
        due.push_back(reward);
    };
    for (int i = 0; i < int(Table().levelUps.size()); i++) take(levelUps, i, CanClaimLevelUp(i), Table().levelUps[size_t(i)]);
    for (int i = 0; i < int(Table().bundles.size()); i++) take(bundles, i, CanClaimBundle(i), Table().bundles[size_t(i)]);
    auto takeSteps = [&](Claims& claims, const std::vector<NewComerGachaData>& steps, float points) {
        for (int i = 0; const auto& step : steps) take(claims, i++, points >= float(step.point), step.reward);
    };
    takeSteps(gachas, Table().gachas, pointGacha);
    takeSteps(questRewards, Table().questReward, pointQuest);
    unclaimed.Add(due);
    SaveData(false, false);
}

// ---- rewards

bool NewComerRoamingData::IsClaimed(const Claims& claims, int index) {
    // An entry alone is not enough, since one can exist with its value still false.
    return std::ranges::any_of(claims, [&](const auto& claim) { return claim->id == index && claim->value; });
}
void NewComerRoamingData::Claim(Claims& claims, int index) {
    GetOrCreate(claims, &ClaimUserData::id, index).value = true;
    SaveData(false, false);
}

// The first week can extend into an eighth day, which has no gift.
bool NewComerRoamingData::CanClaimLogin() const {
    return GameSetup::Time().IsSyncedTime() && indexLoginClaim < std::min(indexDay, int(Table().logins.size()));
}
void NewComerRoamingData::ClaimAllLogin() {
    if (!CanClaimLogin()) return;
    // May pass the end of the gift table on an extra day; CanClaimLogin caps the day count by the
    // table size, so no further gift appears.
    indexLoginClaim = indexDay;
    SaveData(false, false);
}

bool NewComerRoamingData::CanClaimLevelUp(int index) const {
    int level = PlayerSave().AccountRoamingData().level + 1;  // the level as shown to the player
    // If NewComerLevelUp were 5, index 1 would need a shown level of 10, which is a stored level
    // of 9.
    return level >= ConfigConstants::Instance().NewComerLevelUp * (index + 1) && !IsClaimLevelUp(index);
}
bool NewComerRoamingData::CanShowNotiLevelUp() const {
    for (int index = 0; index < int(Table().levelUps.size()); index++)
        if (CanClaimLevelUp(index)) return true;
    return false;
}

bool NewComerRoamingData::CanClaimBundle(int index) const {
    float spent = PlayerSave().ShopRoamingData().GetEstTotalPurchase();
    // The float suffix matters: 4.99 as a float is slightly below 4.99 as a double, so a total of
    // exactly 4.99 would miss a double limit.
    return spent >= (index == 0 ? .99f : 4.99f) && !IsClaimedBunlde(index);
}

static bool HasReached(const std::vector<NewComerGachaData>& steps, float point, auto isClaimed) {
    // Looks at each step instead of stopping at the first unreached one, so the table need not be
    // sorted by points.
    for (int index = 0; index < int(steps.size()); index++)
        if (point >= float(steps[size_t(index)].point) && !isClaimed(index)) return true;
    return false;
}
void NewComerRoamingData::AddPointGacha(int point) {
    pointGacha += float(point);
    SaveData(false, false);
}
bool NewComerRoamingData::CanShowNotiGacha() const {
    return HasReached(Table().gachas, pointGacha, [&](int index) { return IsClaimedGacha(index); });
}
void NewComerRoamingData::AddPointQuest(int point) {
    pointQuest += float(point);
    SaveData(false, false);
}
bool NewComerRoamingData::CanClaimBonusQuest() const {
    return HasReached(Table().questReward, pointQuest, [&](int index) { return IsClaimedQuestReward(index); });
}
