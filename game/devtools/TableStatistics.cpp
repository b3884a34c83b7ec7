/*
 * Draws from the real configuration tables many times, counts the results by grade and logs the
 * shares, so that the configured chances can be compared with actual results. Gacha tests share
 * LogGachaRates, while RandomDrop goes through the farm stages with RandomMap. LogIAPIndex draws
 * nothing and only lists products.
 */
#include "game/devtools/TableStatistics.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/modes/CampaignTable.hpp"
#include "game/config/shop/GachaTable.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/devtools/CheatUtility.hpp"
#include "game/items/BaseEquipmentItemData.hpp"

static void LogGachaRates(TicketType ticket, GachaType pool) {
    constexpr int draws = 10000;
    std::map<GradeType, int> counts;
    for (int draw = 0; draw < draws; draw++)
        if (auto piece = BaseData::Instance().GachaData().GetRandomItem(ticket, EventGachaType::Darirav, pool))
            counts[piece->GetGradeType()]++;
    // Divides by all draws, including those that gave no piece, so the shares can add up to less
    // than 100. 250 pieces of a grade give 2.5, and a grade that was never drawn has no line.
    for (auto [grade, count] : counts) Log::Error("Rate {}: {}", NameOf(grade), count * 100.0 / draws);
}

void TableStatistics::TestRandomNormal() { LogGachaRates(TicketType::Normal, GachaType::All); }
void TableStatistics::TestRandomPremium() { LogGachaRates(TicketType::Premium, GachaType::All); }
void TableStatistics::TestRandomSkull() { LogGachaRates(TicketType::Skull, GachaType::Weapon); }

void TableStatistics::RandomDrop() {
    for (int chapter = 0; chapter < GameSetup::OpenChapters(); chapter++)
        for (ChapterMode mode : ValuesOf<ChapterMode>()) RandomMap(chapter, mode);
}

void TableStatistics::RandomMap(int chapter, ChapterMode chapterMode) {
    constexpr int runs = 100;
    const StageData& farm = BaseData::Instance()
                                .CampaignData()
                                .GetOrCreateChapter(chapter)
                                .GetOrCreateMode(chapterMode)
                                .GetStageOrCreate(ConfigConstants::StageFarmId, CampaignType::Farm);
    std::map<GradeType, int> counts;
    for (int run = 0; run < runs; run++)
        for (const auto& reward : farm.GetRandomReward())
            if (reward->type == ItemType::Equipment) counts[reward->GetGradeType()]++;
    std::string grades;
    for (GradeType grade : ValuesOf<GradeType>())
        if (grade != GradeType::None)
            grades += fmt::format("{}: {} ({}%)", NameOf(grade), counts[grade], counts[grade] * 100.0 / runs);
    CheatUtility::LogAlways(fmt::format("{}-{}: {}", chapter, NameOf(chapterMode), grades));
}

void TableStatistics::LogIAPIndex() {
    std::string lines;
    int position = 0;
    for (const IAPProduct& product : BaseData::Instance().ShopData().productCatalogue.Products)
        lines += fmt::format("{}: {}\n", position++, product.name);
    Log::Error("{}", lines);
}
