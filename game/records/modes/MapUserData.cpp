/*
 * Turns won stages into progress, stars and chests. A chapter holds its difficulties, and a
 * difficulty holds its stages and the flags of its opened chests. Stars are not stored as a total
 * but summed from the stages whenever a chest is checked. The lookups create what is missing,
 * which is why many methods that only seem to read are not const.
 */
#include "game/records/modes/MapUserData.hpp"

#include <algorithm>

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/core/GetOrCreate.hpp"

// ---- a stage

void StageUserData::AddStar(int won) { star = std::max(star, std::min(won, 3)); }

// Two stars become {true, false} and three become {true, true}. Afterwards the list has at least
// two places, which CompleteQuests relies on.
std::vector<Flag>& StageUserData::IsCompleteQuests() {
    // Older saves only store the number of stars.
    if (isCompleteQuests.size() < 2) isCompleteQuests = {star > 1, star > 2};
    return isCompleteQuests;
}

void StageUserData::CompleteQuests(bool quest2, bool quest3) {
    std::vector<Flag>& quests = IsCompleteQuests();
    // Nothing changes once both goals are met with three stars, or if this victory met neither.
    // Otherwise the new pair replaces the old: {true, false} followed by a victory with only the
    // second goal gives {false, true}.
    if ((star >= 3 && quests[0] && quests[1]) || (!quest2 && !quest3)) return;
    quests = {quest2, quest3};
}

// ---- a difficulty

StageUserData& CampaignModeUserData::GetStage(int id) { return GetOrCreate(stages, &StageUserData::id, id); }

// Stages are in the order of their creation, not of play: features may create an entry long before the stage is played.
StageUserData& CampaignModeUserData::GetStageLastComplete() {
    // Starting at 0 keeps the farm stage out, as its id is negative.
    int highest = 0;
    for (auto& stage : stages)
        if (stage->isComplete) highest = std::max(highest, stage->id);
    return GetStage(highest);
}
// Asks stage 0 first, because GetStageLastComplete also returns stage 0 when nothing is won.
int CampaignModeUserData::GetMaxStageComplete() { return GetStage(0).isComplete ? GetStageLastComplete().id : -1; }

// Stage ids start at 0 and MaxStageInMode is itself the id of the last stage, hence no subtraction
// of 1.
bool CampaignModeUserData::IsFinished() { return GetMaxStageComplete() >= ConfigConstants::Instance().MaxStageInMode; }

int CampaignModeUserData::GetAllStar() const {
    int stars = 0;
    // The farm stage does not count towards the chests.
    for (auto& stage : stages)
        if (stage->id >= 0) stars += stage->star;
    return stars;
}
int CampaignModeUserData::GetAllHideChestReward() const {
    return int(std::ranges::count_if(stages, [](auto& stage) { return stage->id >= 0 && stage->rewardHideChest; }));
}

std::vector<Flag>& CampaignModeUserData::Rewarded() {
    if (rewarded.empty()) rewarded.resize(chests);
    return rewarded;
}
bool CampaignModeUserData::GetReward(int id) {
    // A negative id is read as chest 0.
    size_t place = size_t(std::max(0, id));
    if (Rewarded().size() <= place) rewarded.resize(place + 1);
    return rewarded[place];
}

bool CampaignModeUserData::CanReward() {
    // With 32 stars and the first chest opened, the second is waiting, since it needs 30; the
    // third needs 45.
    for (int chest = 0; chest < chests; chest++)
        if (IsWaiting(chest)) return true;
    return false;
}

// Call it before SetReward: chests marked as opened are no longer waiting, and the list would come
// back empty.
BaseItems CampaignModeUserData::GetItemReward(int chapterId) {
    const ChapterModeData& mode = BaseData::Instance().CampaignData().GetOrCreateChapter(chapterId).GetOrCreateMode(modeType);
    BaseItems items;
    for (int chest = 0; chest < chests; chest++)
        if (IsWaiting(chest)) items.push_back(mode.GetFirstClearReward(chest).itemReward);
    return items;
}

void CampaignModeUserData::SetReward() {
    for (int chest = 0; chest < chests; chest++)
        if (IsWaiting(chest)) SetReward(chest);
}
void CampaignModeUserData::SetReward(int id) {
    // Unlike GetReward, this ignores an id outside the list instead of extending it.
    if (id >= 0 && id < int(Rewarded().size())) rewarded[size_t(id)] = true;
}

// ---- a chapter

CampaignModeUserData& MapUserData::GetOrCreateChapterMode(ChapterMode mode) {
    return GetOrCreate(modes, &CampaignModeUserData::modeType, mode);
}

CampaignModeUserData* MapUserData::GetCampaignCurrent() {
    // The first hit is the hardest. Wins on the farm stage alone do not count, since
    // GetMaxStageComplete requires stage 0.
    for (ChapterMode mode : {ChapterMode::Nightmare, ChapterMode::Hard, ChapterMode::Normal})
        if (CampaignModeUserData& progress = GetOrCreateChapterMode(mode); progress.GetMaxStageComplete() >= 0) return &progress;
    return nullptr;
}
