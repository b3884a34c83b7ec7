// Survival: its soul stones, season rewards, shop, quests and achievements.
#pragma once
#include "game/config/liveops/QuestData.hpp"
#include "game/config/modes/SurvivalSeasonalRewardData.hpp"
#include "game/config/shop/ShopTowerItemData.hpp"
#include "game/items/CustomStatItemData.hpp"

struct SurvivalRewardClaim;

// A kind of soul stone. Each stone raises a stat for the rest of the run.
class SoulStoneStatData {
public:
    FIELD(CustomStatKeyType, key);
    FIELD(std::vector<float>, value);  // the bonus of a stone, for each of the four grades
    FIELD(float, maxStat);             // the stone is offered until its bonuses add up to this value
    FIELD(bool, isPercent);
    FIELD(std::string, title);

    std::string GetMaxValue() const;
    std::string GetTitle() const;
    CustomStatItemData Convert() const { return {0, key, 0, isPercent}; }  // a bonus of 0, to which chosen stones are added
};

class SurvivalTable {
public:
    FIELD(std::vector<SoulStoneStatData>, soulStoneStatDatas);
    FIELD(std::vector<float>, rateSoulStone3Wave);  // the chance of each grade after a normal wave
    FIELD(std::vector<float>, rateSoulStone5Wave);  // the chance of each grade after every fifth wave
    FIELD(std::vector<SurvivalSeasonalRewardData>, seasonalRewards);
    FIELD(ShopTowerItems, shopItems);
    FIELD(QuestDatas, achievements);
    FIELD(QuestDatas, quests);

    int GetRarity(bool isNormal) const;  // isNormal: false after every fifth wave
    const BaseItems& GetSeasonalReward(int index) const;
    BaseItems GetReward(const std::vector<SurvivalRewardClaim>& claims) const;
    const std::shared_ptr<QuestData>& GetAchievementQuest(int index) const { return QuestAt(achievements, index); }
    const std::shared_ptr<QuestData>& GetQuest(int index) const { return QuestAt(quests, index); }

    void ParseDataSoulStoneStat(const CSVRows& rows);
    void ParseDataRateSoulStone(const CSVRows& rows);  // one row for normal waves, one for every fifth wave
    void ParseDataSeasonalRewards(const CSVRows& rows);
    void ParseDataShop(const CSVRows& rows) { shopItems = ParseDataShopTower(rows); }
    void ParseDataAchievement(const CSVRows& rows) { achievements = ::ParseDataQuest(rows, false); }
    void ParseDataQuest(const CSVRows& rows) { quests = ::ParseDataQuest(rows, false, {"reward_", "reward_1_"}); }
};
