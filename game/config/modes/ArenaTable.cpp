/*
 * Reads the arena's four sheets, turns a player's points and place into a rank, and checks that
 * the rows allow this. The lookup relies on the order of the rows: the first three are picked by
 * index, the later ones by their range of points. The content check at the end enforces that
 * order.
 */
#include "game/config/modes/ArenaTable.hpp"

#include <cstdlib>

#include <fmt/format.h>

#include "engine/core/Log.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/import/Sheets.hpp"
#include "game/core/ContentCheck.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/text/Localization.hpp"

SHEETS(ArenaTable, ParseDataSeasonalRewards, "Ranks");
SHEETS(ArenaTable, ParseDataShop, "Shop");
SHEETS(ArenaTable, ParseDataQuest, "Quests");
SHEETS(ArenaTable, ParseDataAchievement, "Achievements");

// ---- ranks

std::string ArenaSeasonalRewardData::GetRankName() const { return GameLocalize::GetTextTab(LowerNameOf(rankType), "arena"); }
const Sprite* ArenaSeasonalRewardData::GetBorderRank() const { return BaseData::Instance().GetSpriteAtlas("Arena", icon); }
// This atlas counts the other way round: icon "9" becomes sprite "0", and icon "1" becomes sprite
// "8".
const Sprite* ArenaSeasonalRewardData::GetIconRank() const {
    return BaseData::Instance().GetSpriteAtlas("Survival", std::to_string(9 - std::atoi(icon.c_str())));
}

const ArenaSeasonalRewardData& ArenaTable::GetArenaRank(int elo, int rank) const {
    int points = elo - 1;  // a rank begins one point above its lower bound
    // With a lower bound of 3000, 3001 points reach the top ranks; place 0 then gives row 0,
    // places 1 to 10 row 1, and later places row 2.
    if (points >= seasonalRewards.at(0).rankMin) return seasonalRewards.at(rank == 0 ? 0 : rank <= 10 ? 1 : 2);
    for (const ArenaSeasonalRewardData& row : seasonalRewards)
        if (row.rankMin <= points && points <= row.rankMax) return row;
    // Points below every range, such as an elo of 0 where the lowest range starts at 0, end in the
    // last row.
    return seasonalRewards.back();
}

// ---- the sheets

void ArenaSeasonalRewardData::ParseData(const CSVRow& row) {
    SurvivalSeasonalRewardData::ParseData(row);
    icon = ParseDataToString(row, "icon");
    rankSub = ParseDataToString(row, "rank_sub");
    // The leading :: is needed because the member ParseData hides the free template.
    rankType = ::ParseData<ArenaRankType>(row, "arena_rank_type");
}
void ArenaTable::ParseDataSeasonalRewards(const CSVRows& rows) {
    seasonalRewards.clear();
    for (const CSVRow& row : rows) seasonalRewards.emplace_back().ParseData(row);
}

// ---- the content check

CONTENT_CHECK([] {
    const ArenaTable& table = BaseData::Instance().ArenalData();
    const auto& ranks = table.seasonalRewards;
    if (ranks.size() != ValuesOf<ArenaRankType>().size()) Log::Error("Data/ArenalData has {} ranks", ranks.size());
    for (size_t i = 0; i < ranks.size(); i++) {
        std::string where = "Data/ArenalData: " + NameOf(ranks[i].rankType);
        // The position must equal the enum value, since GetArenaRank picks the top ranks by index.
        if (ranks[i].rankType != ArenaRankType(i) || ranks[i].rewards.empty() || !ranks[i].GetBorderRank() ||
            !ranks[i].GetIconRank())
            Log::Error("{} stands at the wrong place, or lacks a reward or a picture", where);
        // The top three share one lower bound. Below them, ranges must touch without gap or
        // overlap: if one starts at 3000, the next ends at 2999.
        if (i > 0 && (i < 3 ? ranks[i].rankMin != ranks[0].rankMin : ranks[i].rankMax != ranks[i - 1].rankMin - 1))
            Log::Error("{} does not follow the points of the rank above it", where);
    }
    CheckShopTower(table.shopItems, true, "Data/ArenalData: the shop");
    CheckQuests(table.quests, "Data/ArenalData: quests");
    CheckQuests(table.achievements, "Data/ArenalData: achievements");
});
TEXT_CHECK([] {
    const ArenaTable& table = BaseData::Instance().ArenalData();
    for (const ArenaSeasonalRewardData& rank : table.seasonalRewards) rank.GetRankName();
    AskForTexts(table.quests);
    AskForTexts(table.achievements);
});
