/*
 * Rolls the keys that campaign stages drop and puts together the rewards of a raid, both from rows
 * found by difficulty. The sheet readers fill the tables through the same lookups that the game
 * uses, and these add an entry when none matches. References to entries last until the sheet is
 * read again.
 */
#include "game/config/modes/BossRaidTable.hpp"

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/GetOrCreate.hpp"
#include "game/core/MathUtility.hpp"
#include "game/items/DataUtility.hpp"

SHEETS(BossRaidTable, ParseDataSummon, "Summon");
SHEETS(BossRaidTable, ParseDataKey, "Keys");
SHEETS(BossRaidTable, ParseDataReward, "Rewards");

// One roll decides about the whole number: a rate of 30 with a number of 2 gives both keys or
// none, never one. Each call rolls anew, so a caller must keep the result if it needs it twice.
int BossRaidCampaignKeyData::GetBossRaidKey() const { return MathUtility::GetRandom(rate) ? number : 0; }

int BossRaidKeyData::GetBossRaidKey(int chapterId, int stage, CampaignType campaignType) const {
    // Farm stages are sorted out first, so their chapter and stage numbers have no effect.
    if (campaignType == CampaignType::Farm) return farmStage.GetBossRaidKey();
    bool isBoss = DataUtility::IsStageMiniBoss(stage, chapterId) || DataUtility::IsStageBoss(stage);
    return (isBoss ? bossStage : normalStage).GetBossRaidKey();
}

BaseItems BossRaidRewardData::GetReward() const {
    // The list is copied so that the random item does not pile up in the table. The items
    // themselves are still shared with it, so callers must not change their quantities.
    BaseItems rewards = itemRewards;
    AddItemIgnoreNone(rewards, itemRewardRate.GetReward());
    return rewards;
}

BossRaidKeyData& BossRaidTable::GetBossRaidKeyData(ChapterMode chapterMode) {
    return GetOrCreate(bossRaidKeyDatas, &BossRaidKeyData::chapterMode, chapterMode);
}
BossRaidRewardData& BossRaidTable::GetRewardData(ChapterMode chapterMode, ClearType clearType) {
    // Two keys identify a row here, while GetOrCreate compares a single field.
    for (const auto& row : rewardDatas)
        if (row->chapterMode == chapterMode && row->clearType == clearType) return *row;
    BossRaidRewardData& made = *rewardDatas.emplace_back(std::make_shared<BossRaidRewardData>());
    made.chapterMode = chapterMode;
    made.clearType = clearType;
    return made;
}

// ---- the sheets

void BossRaidKeyData::ParseData(const CSVRow& row) {
    // The prefix selects the columns: "boss" reads boss_rate and boss_number.
    auto chance = [&](const std::string& stage) -> BossRaidCampaignKeyData {
        return {ParseDataToFloat(row, stage + "_rate"), ParseDataToInt(row, stage + "_number")};
    };
    normalStage = chance("normal");
    bossStage = chance("boss");
    farmStage = chance("farm");
}
void BossRaidRewardData::ParseData(const CSVRow& row) {
    // Rows with the same difficulty and clear type add up to one reward. A row without a quantity
    // adds only its random part.
    if (auto item = std::make_shared<BaseItem>(row, std::string()); item->quantity > 0) itemRewards.push_back(std::move(item));
    itemRewardRate.ParseData(row);
}

void BossRaidTable::ParseDataSummon(const CSVRows& rows) { spentSummon = std::make_shared<BaseItem>(rows.at(0), std::string()); }
void BossRaidTable::ParseDataKey(const CSVRows& rows) {
    bossRaidKeyDatas.clear();
    for (const CSVRow& row : rows) GetBossRaidKeyData(::ParseData<ChapterMode>(row, "chapter_mode")).ParseData(row);
}
void BossRaidTable::ParseDataReward(const CSVRows& rows) {
    // Without this, reading the sheet again would append every item a second time.
    rewardDatas.clear();
    for (const CSVRow& row : rows)
        GetRewardData(::ParseData<ChapterMode>(row, "chapter_mode"), ::ParseData<ClearType>(row, "clear_type")).ParseData(row);
}

CONTENT_CHECK([] {
    BossRaidTable& table = BaseData::Instance().BossRaidData();
    if (table.spentSummon->quantity <= 0) Log::Error("Data/BossRaidData: summoning is free");
    // The lookups add what is missing, so a difficulty without a row is examined as well.
    for (ChapterMode mode : ValuesOf<ChapterMode>()) {
        BossRaidKeyData& keys = table.GetBossRaidKeyData(mode);
        for (const BossRaidCampaignKeyData* stage : {&keys.normalStage, &keys.bossStage, &keys.farmStage})
            if (stage->rate <= 0 || stage->number <= 0)
                Log::Error("Data/BossRaidData: a kind of stage in {} drops no keys", NameOf(mode));
        for (ClearType clear : ValuesOf<ClearType>())
            if (table.GetReward(mode, clear).empty())
                Log::Error("Data/BossRaidData: {} {} is not rewarded", NameOf(mode), NameOf(clear));
    }
});
