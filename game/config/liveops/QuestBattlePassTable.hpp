#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/config/shop/FlashSaleData.hpp"

// What brings points for the pass of a season.
class QuestBattlePassTable {
public:
    FIELD(Offers<FlashSaleData>, flashSale);  // has no sheet: the shop sells the pass from ShopTable::listQuestBattlePass
    FIELD(QuestDatas, dailyQuests);
    FIELD(QuestDatas, weeklyQuests);

    void ParseData(const CSVRows& rows) { flashSale = ParseOffers<FlashSaleData>(rows); }
    void ParseDataDailyQuest(const CSVRows& rows);
    void ParseDataWeeklyQuest(const CSVRows& rows);
};
