/*
 * Finds stages, star chests and difficulties by key, and creates missing stages and difficulties
 * on the way.
 */
#include "game/config/modes/ChapterData.hpp"

#include <algorithm>

#include "game/core/GetOrCreate.hpp"

StageData& ChapterModeData::GetStageOrCreate(int id, CampaignType campaignType) {
    if (campaignType == CampaignType::Farm) {
        if (!stageFarm) stageFarm = std::make_shared<StageData>();
        return *stageFarm;
    }
    // Adds one stage at most: with three stages, id 3 appends the fourth, but id 7 would get that
    // same fourth stage.
    if (id >= int(stages.size()) || stages.empty()) AddStage(std::make_shared<StageData>());
    return *stages[size_t(std::clamp(id, 0, int(stages.size()) - 1))];
}

const FirstClearRewardData& ChapterModeData::GetFirstClearReward(int id) const {
    return firstClearRewards.at(size_t(std::clamp(id, 0, std::max(0, int(firstClearRewards.size()) - 1))));
}

ChapterModeData& ChapterData::GetOrCreateMode(ChapterMode mode) { return GetOrCreate(modes, &ChapterModeData::type, mode); }
