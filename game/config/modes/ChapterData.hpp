#pragma once
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/FirstClearRewardData.hpp"
#include "game/config/modes/StageData.hpp"

// A chapter on one difficulty.
class ChapterModeData {
public:
    FIELD(ChapterMode, type);
    FIELD(std::vector<std::shared_ptr<StageData>>, stages);       // fifteen stages, in the order of play
    FIELD(std::vector<FirstClearRewardData>, firstClearRewards);  // the chests for 15, 30 and 45 stars
    FIELD(std::shared_ptr<StageData>, stageFarm);

    // For a farm stage, the id does not matter. For a normal stage, the id after the last one adds a new stage, so the sheets
    // must list the stages in ascending order.
    StageData& GetStageOrCreate(int id, CampaignType campaignType);
    void AddStage(std::shared_ptr<StageData> stage) { stages.push_back(std::move(stage)); }
    const FirstClearRewardData& GetFirstClearReward(int id) const;
};

// A chapter of the campaign. Its id is that of its map.
class ChapterData {
public:
    FIELD(int, id);
    FIELD(std::vector<std::shared_ptr<ChapterModeData>>, modes);

    ChapterModeData& GetOrCreateMode(ChapterMode mode);
};
