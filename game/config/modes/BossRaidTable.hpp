#pragma once
#include "game/config/ListItemRewardRate.hpp"
#include "game/config/modes/CampaignType.hpp"
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/modes/ClearType.hpp"

struct BossRaidCampaignKeyData {
    FIELD(float, rate);  // percent
    FIELD(int, number);

    int GetBossRaidKey() const;
};

// The keys that stages of the campaign drop.
class BossRaidKeyData {
public:
    FIELD(ChapterMode, chapterMode);
    FIELD(BossRaidCampaignKeyData, normalStage);
    FIELD(BossRaidCampaignKeyData, bossStage);  // and those of lesser bosses
    FIELD(BossRaidCampaignKeyData, farmStage);

    int GetBossRaidKey(int chapterId, int stage, CampaignType campaignType) const;

    void ParseData(const CSVRow& row);
};

class BossRaidRewardData {
public:
    FIELD(ChapterMode, chapterMode);
    FIELD(ClearType, clearType);
    FIELD(BaseItems, itemRewards);
    FIELD(ListItemRewardRate, itemRewardRate);  // one more, by chance

    BaseItems GetReward() const;

    void ParseData(const CSVRow& row);  // adds one line
};

// The boss raid: what summoning costs, where its keys come from, what a victory pays.
class BossRaidTable {
public:
    FIELD(std::shared_ptr<BaseItem>, spentSummon);
    FIELD(std::vector<std::shared_ptr<BossRaidKeyData>>, bossRaidKeyDatas);
    FIELD(std::vector<std::shared_ptr<BossRaidRewardData>>, rewardDatas);

    BossRaidKeyData& GetBossRaidKeyData(ChapterMode chapterMode);
    BossRaidRewardData& GetRewardData(ChapterMode chapterMode, ClearType clearType);
    BaseItems GetReward(ChapterMode chapterMode, ClearType clearType) {
        return GetRewardData(chapterMode, clearType).GetReward();
    }

    void ParseDataSummon(const CSVRows& rows);  // one line
    void ParseDataKey(const CSVRows& rows);
    void ParseDataReward(const CSVRows& rows);
};
