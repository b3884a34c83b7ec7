#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/config/shop/FlashSaleData.hpp"

// The quests that give points for the season pass.
class QuestBattlePassTable {
public:
    FIELD(Offers<FlashSaleData>, flashSale);  // empty, since the pass is sold through ShopTable::listQuestBattlePass
    FIELD(QuestDatas, dailyQuests);
    FIELD(QuestDatas, weeklyQuests);

    void ParseData(const CSVRows& rows) { flashSale = ParseOffers<FlashSaleData>(rows); }
    void ParseDataDailyQuest(const CSVRows& rows);
    void ParseDataWeeklyQuest(const CSVRows& rows);
};
