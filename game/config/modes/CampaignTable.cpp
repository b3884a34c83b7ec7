/*
 * Builds the tree of chapters, difficulties and stages from several sheets, and finds the rank of
 * a combo. ParseData empties the tree and must run before the readers of hidden chests and farm
 * stages, which only add to it. Each reader reaches its stage through lookups that create missing
 * nodes, so the order of the rows decides where a new stage lands.
 */
#include "game/config/modes/CampaignTable.hpp"

#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/records/modes/MapUserData.hpp"

// The sheets are named in the order of ParseData's five parameters; swapping two names would feed
// a reader the wrong columns.
SHEETS(CampaignTable, ParseData, "Energy", "Requirements", "Rewards", "StarChests", "Power");
SHEETS(CampaignTable, ParseHideChestData, "HiddenChests");
SHEETS(CampaignTable, ParseDataStageFarm, "Farms");
SHEETS(CampaignTable, ParseReviveData, "Revive");

ChapterData& CampaignTable::GetOrCreateChapter(int id) { return GetOrCreate(chapters, &ChapterData::id, id); }

const HitTextComboData& CampaignTable::GetHitTextCombo(int hits) const {
    for (const HitTextComboData& rank : hitTextCombo)
        if (rank.HitMin <= hits && hits <= rank.HitMax) return rank;
    // Hits above the highest range keep the last rank. A gap between ranges would also end here,
    // and an empty list makes at() throw.
    return hitTextCombo.at(hitTextCombo.size() - 1);
}

// ---- the sheets

ChapterModeData& CampaignTable::GetMode(const CSVRow& row, const std::string& chapter, const std::string& mode) {
    // The column names are passed in because the sheets differ: some use chapter_id and
    // chapter_mode, others Map and Mode.
    return GetOrCreateChapter(ParseDataToInt(row, chapter)).GetOrCreateMode(::ParseData<ChapterMode>(row, mode));
}

void CampaignTable::ParseData(const CSVRows& stageEnergy, const CSVRows& stageRequipment, const CSVRows& stageReward,
                              const CSVRows& stageStarReward, const CSVRows& recPower) {
    chapters.clear();
    auto stage = [&](const CSVRow& row) -> StageData& {
        return GetMode(row, "chapter_id", "chapter_mode")
            .GetStageOrCreate(ParseDataToInt(row, "stage_index"), CampaignType::Normal);
    };
    // The energy sheet comes first and so creates the normal stages, which the sheets after it
    // then find by index. Its rows must start at stage 0 and go up by one within each difficulty.
    for (const CSVRow& row : stageEnergy) stage(row).ParseDataEnergy(row);
    for (const CSVRow& row : stageRequipment) stage(row).ParseDataRequipment(row);
    for (const CSVRow& row : stageReward)
        GetMode(row, "Map", "Mode").GetStageOrCreate(ParseDataToInt(row, "Stage"), CampaignType::Normal).ParseDataReward(row);
    for (const CSVRow& row : stageStarReward) {
        std::vector<FirstClearRewardData>& chests = GetMode(row, "chapter_id", "chapter_mode").firstClearRewards;
        // One row holds all three chests, so a repeated row replaces them instead of adding three
        // more.
        chests.clear();
        // Chest 0 reads star_requipment_0 and the columns that start with reward_0_.
        for (int i = 0; i < 3; i++)
            chests.push_back({ParseDataToInt(row, fmt::format("star_requipment_{}", i)),
                              std::make_shared<BaseItem>(row, fmt::format("reward_{}_", i))});
    }
    for (const CSVRow& row : recPower) {
        stage(row).recPower = ParseDataToInt(row, "rec_power");
        stage(row).enemyLevel = ParseDataToInt(row, "enemy_level");
    }
}

void CampaignTable::ParseHideChestData(const CSVRows& hideChest) {
    for (const CSVRow& row : hideChest)
        GetMode(row, "Map", "Mode").GetStageOrCreate(ParseDataToInt(row, "Stage"), CampaignType::Normal).ParseDataHideCheat(row);
}

void CampaignTable::ParseDataStageFarm(const CSVRows& farms) {
    // The 0 is only a filler, as each difficulty has a single farm stage.
    for (const CSVRow& row : farms) GetMode(row, "Map", "Mode").GetStageOrCreate(0, CampaignType::Farm).ParseDataStageFarm(row);
}

// Only the first row counts; a sheet without rows makes at() throw.
void CampaignTable::ParseReviveData(const CSVRows& price) { itemSpentRevive = std::make_shared<BaseItem>(price.at(0), ""); }

// ---- the content check

static void CheckStage(const StageData& stage, const std::string& where) {
    if (stage.stamina <= 0) Log::Error("{} costs no stamina", where);
    // The stage's page shows gold and both kinds of experience, so every stage must give them.
    if (stage.GetGold() <= 0 || stage.GetExpUnit() <= 0 || stage.GetExpAccount() <= 0)
        Log::Error("{} lacks gold or experience for later victories", where);
}

static void CheckMode(ChapterModeData& mode, const std::string& where) {
    // The constant is the highest index, not the count: fifteen stages go with a value of 14.
    if (int(mode.stages.size()) != ConfigConstants::Instance().MaxStageInMode + 1)
        Log::Error("{} has {} stages", where, mode.stages.size());
    for (size_t i = 0; i < mode.stages.size(); i++) {
        const StageData& stage = *mode.stages[i];
        std::string place = fmt::format("{}, stage {}", where, i);
        CheckStage(stage, place);
        if (stage.requiment.size() != 2) Log::Error("{} does not ask for two things", place);
        if (stage.itemFirstReward.empty()) Log::Error("{} has no reward for the first victory", place);
        if (!stage.GetItemHideCheat()) Log::Error("{} has nothing in its hidden chest", place);
    }
    // The farm stage has to pass only the checks on stamina, gold and experience, not those on
    // requirements, first rewards or hidden chests.
    CheckStage(mode.GetStageOrCreate(0, CampaignType::Farm), where + ", farm");
    if (mode.firstClearRewards.size() != CampaignModeUserData::chests) Log::Error("{} needs three chests for its stars", where);
    // The thresholds must be equal steps: chest 0 opens at one step, chest 1 at two and chest 2 at
    // three, which gives 15, 30 and 45 stars.
    for (size_t i = 0; i < mode.firstClearRewards.size(); i++)
        if (mode.firstClearRewards[i].numberStar != CampaignModeUserData::starsOfChest * int(i + 1) ||
            mode.firstClearRewards[i].itemReward->quantity <= 0)
            Log::Error("{}: chest {} opens at another number of stars, or is empty", where, i);
}

CONTENT_CHECK([] {
    CampaignTable& table = BaseData::Instance().CampaignData();
    for (const auto& chapter : table.chapters)
        for (ChapterMode mode : ValuesOf<ChapterMode>())
            CheckMode(chapter->GetOrCreateMode(mode), fmt::format("Data/CampaignData: chapter {} {}", chapter->id, NameOf(mode)));
    if (table.itemSpentRevive->quantity <= 0) Log::Error("Data/CampaignData: reviving is free");
    int hits = 0;
    for (const HitTextComboData& rank : table.hitTextCombo) {
        // Ranks must start at 0 and follow without a gap: after 0 to 9, the next starts at 10.
        // HitMax must exceed HitMin because GetFillAmount divides by their difference.
        if (rank.HitMin != hits || rank.HitMax <= rank.HitMin)
            Log::Error("Data/CampaignData: the combo rank {} does not follow the one before it", NameOf(rank.comboType));
        hits = rank.HitMax + 1;
    }
    if (table.hitTextCombo.empty()) Log::Error("Data/CampaignData: there are no combo ranks");
});
