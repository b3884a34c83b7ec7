// The arena: its ranks, season rewards, shop, quests and achievements.
#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/config/modes/ArenaRankType.hpp"
#include "game/config/modes/SurvivalSeasonalRewardData.hpp"
#include "game/config/shop/ShopTowerItemData.hpp"

// A rank and its season reward. Here, rankMin and rankMax are points instead of places.
class ArenaSeasonalRewardData : public SurvivalSeasonalRewardData {
public:
    FIELD(std::string, icon);     // number of the icon; 9 is that of the highest rank
    FIELD(std::string, rankSub);  // the number in a name such as "Diamond II"; empty for the three highest ranks
    FIELD(ArenaRankType, rankType);

    std::string GetRankName() const;
    const Sprite* GetBorderRank() const;  // the frame around the avatar
    const Sprite* GetIconRank() const;

    void ParseData(const CSVRow& row);
};

class ArenaTable {
public:
    // The three highest ranks need the same points. The place decides between them: the first player, the next ten, all others.
    FIELD(std::vector<ArenaSeasonalRewardData>, seasonalRewards);
    FIELD(ShopTowerItems, shopItems);
    FIELD(QuestDatas, achievements);
    FIELD(QuestDatas, quests);

    // Places count from 0. If the player's place is unknown, pass 10, which gives the second of the three highest ranks.
    const ArenaSeasonalRewardData& GetArenaRank(int elo, int rank) const;
    const BaseItems& GetSeasonalReward(int elo, int rank) const { return GetArenaRank(elo, rank).rewards; }
    const std::shared_ptr<QuestData>& GetAchievementQuest(int index) const { return QuestAt(achievements, index); }
    const std::shared_ptr<QuestData>& GetQuest(int index) const { return QuestAt(quests, index); }

    void ParseDataSeasonalRewards(const CSVRows& rows);
    void ParseDataShop(const CSVRows& rows) { shopItems = ParseDataShopTower(rows); }
    void ParseDataQuest(const CSVRows& rows) { quests = ::ParseDataQuest(rows, true); }
    void ParseDataAchievement(const CSVRows& rows) { achievements = ::ParseDataQuest(rows, true); }
};
