/*
 * Loads the survival sheets, rolls soul stone grades and finds season rewards by place. Each
 * SHEETS line ties a sheet to the method that replaces the matching list. The grades keep one
 * order throughout, normal, rate, epic, ultimate, so a rolled grade and a stone's values line up
 * by position. Season rewards are searched in sheet order, and the content check makes sure that
 * the ranges follow each other without gaps.
 */
#include "game/config/modes/SurvivalTable.hpp"

#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/MathUtility.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"
#include "game/items/DataUtility.hpp"
#include "game/server/services/SurvivalRewardClaim.hpp"

SHEETS(SurvivalTable, ParseDataSoulStoneStat, "SoulStones");
SHEETS(SurvivalTable, ParseDataRateSoulStone, "SoulStoneRates");
SHEETS(SurvivalTable, ParseDataSeasonalRewards, "SeasonalRewards");
SHEETS(SurvivalTable, ParseDataShop, "Shop");
SHEETS(SurvivalTable, ParseDataAchievement, "Achievements");
SHEETS(SurvivalTable, ParseDataQuest, "Quests");

// ---- soul stones

std::string SoulStoneStatData::GetMaxValue() const {
    // A percentage keeps one decimal and other values none: 12.5 becomes "12.5%", and 30 becomes
    // "30".
    return isPercent ? fmt::format("{:.1f}%", maxStat) : fmt::format("{:.0f}", maxStat);
}
std::string SoulStoneStatData::GetTitle() const { return GameLocalize::GetTextTab(title, "survival"); }

int SurvivalTable::GetRarity(bool isNormal) const {
    return MathUtility::GetRandomPoint(isNormal ? rateSoulStone3Wave : rateSoulStone5Wave);
}

// ---- seasons

std::string SurvivalSeasonalRewardData::GetRangeText() const {
    // Places are stored from 0 and shown from 1: 3 and 19 give "4 - 20". An open range needs no
    // added 1, because a rankMin of 200 is the 201st place, which is ">200".
    if (rankMin == rankMax) return std::to_string(rankMin + 1);
    return rankMin >= 1 && rankMax == 0 ? fmt::format(">{}", rankMin) : fmt::format("{} - {}", rankMin + 1, rankMax + 1);
}

// An open last range has a rankMax of 0, so the loop cannot match it; its places are served by the
// fallback to the last entry. With a last range from 200, index 250 ends up there. The list must
// not be empty, or at() throws. The result refers into the table, so parsing the sheet again
// invalidates it.
const BaseItems& SurvivalTable::GetSeasonalReward(int index) const {
    for (const SurvivalSeasonalRewardData& band : seasonalRewards)
        if (band.rankMin <= index && index <= band.rankMax) return band.rewards;
    return seasonalRewards.at(seasonalRewards.size() - 1).rewards;
}
BaseItems SurvivalTable::GetReward(const std::vector<SurvivalRewardClaim>& claims) const {
    BaseItems rewards;
    // Each claim adds its full reward, so two claims in the same range pay twice.
    for (const SurvivalRewardClaim& claim : claims)
        std::ranges::copy(GetSeasonalReward(claim.index), std::back_inserter(rewards));
    return DataUtility::OptimalBaseItem(rewards);
}

// ---- the sheets

void SurvivalSeasonalRewardData::ParseData(const CSVRow& row) {
    rankMin = ParseDataToInt(row, "rank_min");
    rankMax = ParseDataToInt(row, "rank_max");
    rewards.clear();
    // A prize without a quantity is left out, so the list holds only what is really paid.
    for (const char* prefix : {"reward_0_", "reward_1_"})
        if (auto reward = std::make_shared<BaseItem>(row, prefix); reward->quantity > 0) rewards.push_back(std::move(reward));
}

void SurvivalTable::ParseDataSoulStoneStat(const CSVRows& rows) {
    soulStoneStatDatas.clear();
    for (const CSVRow& row : rows) {
        SoulStoneStatData& stone = soulStoneStatDatas.emplace_back();
        stone.key = ::ParseData<CustomStatKeyType>(row, "key");
        // The order of these columns must match the one in ParseDataRateSoulStone, since a grade
        // is just a position in both lists.
        for (const char* grade : {"value_normal", "value_rate", "value_epic", "value_ultimate"})
            stone.value.push_back(ParseDataToFloat(row, grade));
        stone.maxStat = ParseDataToFloat(row, "value_max");
        stone.isPercent = ParseDataToBool(row, "is_percent");
        stone.title = ParseDataToString(row, "title");
    }
}
void SurvivalTable::ParseDataRateSoulStone(const CSVRows& rows) {
    // Reads one row as four rates. The order of rows matters: the first is for normal waves, the
    // second for every fifth wave.
    auto rates = [&](size_t line) {
        std::vector<float> all;
        for (const char* grade : {"normal", "rate", "epic", "ultimate"}) all.push_back(ParseDataToFloat(rows.at(line), grade));
        return all;
    };
    rateSoulStone3Wave = rates(0);
    rateSoulStone5Wave = rates(1);
}
void SurvivalTable::ParseDataSeasonalRewards(const CSVRows& rows) {
    seasonalRewards.clear();
    for (const CSVRow& row : rows) seasonalRewards.emplace_back().ParseData(row);
}

// ---- the content check

CONTENT_CHECK([] {
    const SurvivalTable& table = BaseData::Instance().SurvivalData();
    for (const SoulStoneStatData& stone : table.soulStoneStatDatas) {
        const std::string& stat = NameOf(GamePlayUtility::GetStatType(stone.key));
        if (!BaseData::Instance().GetSpriteAtlas("Survival", stat))
            Log::Error("Data/SurvivalData: no picture for the soul stone {}", stat);
        // The size is tested first, so that the values at 0 and 3 are read only if there are four.
        // Values may repeat but not fall, and the first must be positive: 1, 2, 2, 5 with a
        // highest value of 5 passes.
        if (stone.value.size() != 4 || stone.value[0] <= 0 || !std::ranges::is_sorted(stone.value) ||
            stone.maxStat < stone.value[3])
            Log::Error("Data/SurvivalData: the soul stone {} needs four values up to its highest", stat);
    }
    // The next place that still needs a reward. Ranges 0 to 0, 1 to 2 and 3 to 19 move it to 1, 3
    // and 20, and each range has to start exactly there.
    int place = 0;
    for (const SurvivalSeasonalRewardData& band : table.seasonalRewards) {
        // Only the last range may be open. Comparing addresses works because band is a reference
        // to the entry itself.
        bool isOpen = &band == &table.seasonalRewards.back() && band.rankMax == 0;
        if (band.rankMin != place || (band.rankMax < place && !isOpen) || band.rewards.empty())
            Log::Error("Data/SurvivalData: place {} has no reward", place);
        place = band.rankMax + 1;
    }
    CheckShopTower(table.shopItems, true, "Data/SurvivalData: the shop");
    CheckQuests(table.quests, "Data/SurvivalData: quests");
    CheckQuests(table.achievements, "Data/SurvivalData: achievements");
});
TEXT_CHECK([] {
    const SurvivalTable& table = BaseData::Instance().SurvivalData();
    for (const SoulStoneStatData& stone : table.soulStoneStatDatas) {
        // The results are dropped; the calls are made for the texts they look up.
        stone.GetTitle();
        stone.Convert().GetKey();
    }
    AskForTexts(table.quests);
    AskForTexts(table.achievements);
});
