// Keys, prices and rewards of the boss raid.
#pragma once
#include "game/config/ListItemRewardRate.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/ClearType.hpp"

struct BossRaidCampaignKeyData {
    FIELD(float, rate);  // chance in percent
    FIELD(int, number);

    int GetBossRaidKey() const;
};

// The keys that campaign stages drop, by difficulty.
class BossRaidKeyData {
public:
    FIELD(ChapterMode, chapterMode);
    FIELD(BossRaidCampaignKeyData, normalStage);
    FIELD(BossRaidCampaignKeyData, bossStage);  // keys that the stages of bosses and mini-bosses drop
    FIELD(BossRaidCampaignKeyData, farmStage);

    int GetBossRaidKey(int chapterId, int stage, CampaignType campaignType) const;

    void ParseData(const CSVRow& row);
};

class BossRaidRewardData {
public:
    FIELD(ChapterMode, chapterMode);
    FIELD(ClearType, clearType);
    FIELD(BaseItems, itemRewards);
    FIELD(ListItemRewardRate, itemRewardRate);  // an additional random reward

    BaseItems GetReward() const;

    void ParseData(const CSVRow& row);  // adds one row
};

class BossRaidTable {
public:
    FIELD(std::shared_ptr<BaseItem>, spentSummon);  // price of summoning the boss
    FIELD(std::vector<std::shared_ptr<BossRaidKeyData>>, bossRaidKeyDatas);
    FIELD(std::vector<std::shared_ptr<BossRaidRewardData>>, rewardDatas);

    BossRaidKeyData& GetBossRaidKeyData(ChapterMode chapterMode);
    BossRaidRewardData& GetRewardData(ChapterMode chapterMode, ClearType clearType);
    BaseItems GetReward(ChapterMode chapterMode, ClearType clearType) {
        return GetRewardData(chapterMode, clearType).GetReward();
    }

    void ParseDataSummon(const CSVRows& rows);  // reads a single row
    void ParseDataKey(const CSVRows& rows);
    void ParseDataReward(const CSVRows& rows);
};
