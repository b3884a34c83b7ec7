/*
 * Tracks points and claimed steps for the levels of a battle pass, on a free and a paid track that
 * share their code through Track. Points decide which steps are reached, CanClaim tests a step,
 * and Claim marks it and moves the pass on once all is claimed. Steps and rewards come from the
 * shop table, while progress lives in the shop record, which is queued after a claim, a purchase
 * or a reset.
 */
#include "game/records/shop/BattlePassUserData.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

static ShopRoamingData& Record() { return PlayerSave().ShopRoamingData(); }

// A Track pairs two member pointers, the claimed flags in the progress and the rewards in a step,
// so one method can serve both tracks.
const BattlePassLevelUserData::Track BattlePassLevelUserData::free = {&BattlePassLevelUserData::isClaimedFree,
                                                                      &BattlePassItemData::ItemRewardFrees};
const BattlePassLevelUserData::Track BattlePassLevelUserData::paid = {&BattlePassLevelUserData::isClaimedPaid,
                                                                      &BattlePassItemData::ItemRewardPaids};

std::shared_ptr<BattlePassLevelData> BattlePassLevelUserData::GetLocalData() const { return GetLocalDataLevel(level); }
std::shared_ptr<BattlePassLevelData> BattlePassLevelUserData::GetLocalDataLevel(int otherLevel) const {
    return ShopTable::Find(BaseData::Instance().ShopData().GetBattlePassData(battlePassType).levels, otherLevel);
}
const std::vector<std::shared_ptr<BattlePassItemData>>& BattlePassLevelUserData::Steps() const {
    // Lets a level without a row in the table return a reference to an empty list, so that loops
    // over its steps do nothing.
    static const std::vector<std::shared_ptr<BattlePassItemData>> none;
    auto row = GetLocalData();
    return row ? row->items : none;
}
std::vector<Flag>& BattlePassLevelUserData::Claimed(const Track& track) {
    std::vector<Flag>& flags = this->*track.claimed;
    // Only grows the list: 30 flags and 35 steps add 5 unclaimed ones, and existing claims stay.
    if (flags.size() < Steps().size()) flags.resize(Steps().size());  // an update may have added steps
    return flags;
}

// ---- points

void BattlePassLevelUserData::UpdatePoint(int chapterMode, int stage) {
    // Points never fall here: stage 12 after 15 leaves 15. A chapterMode below this level is
    // ignored. Unlike AddPoint, this has no way to queue a save.
    if (chapterMode >= level) point = std::max(point, stage);
}
void BattlePassLevelUserData::AddPoint(int more, bool canSave) {
    point += more;
    if (canSave) Record().SaveData(false, false);
}
void BattlePassLevelUserData::Buy() {
    isBuy = true;
    Record().SaveData(false, false);
}
void BattlePassLevelUserData::ResetData() {
    point = 0;
    isBuy = false;
    isClaimedFree.clear();
    isClaimedPaid.clear();
    Record().SaveData(false, false);
}
int BattlePassLevelUserData::NextStep() const {
    // With steps at 10, 20 and 30 points, 25 points give 2, the index of the first step not
    // reached. When all are reached, the result is the number of steps.
    return int(std::ranges::count_if(Steps(), [this](const auto& step) { return step->Point <= point; }));
}

// ---- rewards

bool BattlePassLevelUserData::CanClaim(const Track& track, int index) {
    // The paid track is recognized by its address, so callers must pass the static `paid` itself
    // and not a copy.
    if (index < 0 || index >= int(Steps().size()) || (&track == &paid && !isBuy)) return false;
    // The index was checked against the steps above, and Claimed returns at least that many flags.
    return !Claimed(track)[size_t(index)] && point >= Steps()[size_t(index)]->Point;
}
bool BattlePassLevelUserData::CanClaimAny(const Track& track) {
    for (int index = 0; index < int(Steps().size()); index++)
        if (CanClaim(track, index)) return true;
    return false;
}
bool BattlePassLevelUserData::Claim(const Track& track, int index) {
    // Does not test whether the step may be claimed, so call CanClaim first. An index outside the
    // flags throws.
    Claimed(track).at(size_t(index)) = true;
    Record().SaveData(false, false);
    return CheckClaimAndNextLevel();
}

bool BattlePassLevelUserData::CheckClaimAndNextLevel() {
    if (!IsClaimedAll()) return false;
    // Goes through the shop record because a level holds no pointer to the pass that owns it.
    Record().GetBattlePass(battlePassType).NextLevel();
    return true;
}
BaseItems BattlePassLevelUserData::ClaimEvery(const Track& track, const std::string& selectItemKey) {
    BaseItems all;
    for (int index = 0; index < int(Steps().size()); index++) {
        if (!CanClaim(track, index)) continue;
        // The rewards are gathered before the step is marked. They are returned to the caller as
        // one list, with selectItemKey deciding items that offer a choice.
        BaseItems rewards = DataUtility::CheckAndConvertItemSelect((*Steps()[size_t(index)]).*track.rewards, selectItemKey);
        all.insert(all.end(), rewards.begin(), rewards.end());
        // Each claim queues a save and checks for the next level, so the last open step can
        // advance the pass within this loop.
        Claim(track, index);
    }
    return all;
}
BaseItems BattlePassLevelUserData::ClaimAll(const std::string& selectItemKey) {
    // The free track is claimed first, since declarations on one line are evaluated from left to
    // right.
    BaseItems all = ClaimAllFree(selectItemKey), more = ClaimAllPaid(selectItemKey);
    all.insert(all.end(), more.begin(), more.end());
    return all;
}
bool BattlePassLevelUserData::IsClaimed(const Track& track, int index) const {
    const std::vector<Flag>& flags = this->*track.claimed;
    // Reads the flags without growing them, as the method is const; a step that has no flag yet
    // counts as unclaimed.
    return index >= 0 && index < int(flags.size()) && flags[size_t(index)];
}

// True for a level without steps and flags, because all_of holds for an empty list.
bool BattlePassLevelUserData::IsClaimedEvery(const Track& track) { return std::ranges::all_of(Claimed(track), std::identity()); }

// ---- the pass

BattlePassLevelUserData& BattlePassUserData::GetLevel(int level) {
    BattlePassLevelUserData& way = GetOrCreate(levels, &BattlePassLevelUserData::level, level);
    // Set on every access, since a level finds its table row and its pass through this type, and a
    // newly created one does not have it yet.
    way.battlePassType = battlePassType;
    return way;
}
void BattlePassUserData::NextLevel() {
    int count = int(BaseData::Instance().ShopData().GetBattlePassData(battlePassType).levels.size());
    // Stops at the last level: with 3 levels, currentLevel goes no higher than 2.
    if (currentLevel < count - 1) currentLevel++;
}

void BattlePassUserData::ResetData() {
    // Each level queues the same shop record, which the save queue holds once per class, so this
    // leads to a single write.
    for (const auto& level : levels) level->ResetData();
}
