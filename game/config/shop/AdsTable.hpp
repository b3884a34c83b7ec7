// Rewarded videos: their rewards and daily limits, by placement.
#pragma once
#include "game/config/modes/ChapterMode.hpp"
#include "game/config/shop/LimitType.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/items/BaseItem.hpp"

class AdsData {
public:
    FIELD(TriggerAdsType, adsType);
    FIELD(int, numberLimitPerDay);
    FIELD(LimitType, limitType);
    // The rewards for the first video of the day, the second, and so on. Empty if the video does not give items, but for
    // example another entry or a skipped wave.
    FIELD(std::vector<BaseItems>, itemRewards);

    BaseItems GetReward(int index) const;
    int64_t GetTimeRemain() const;  // seconds until the limit resets

    void ParseData(const CSVRow& row);
};

struct AdsCampaignData {
    FIELD(int, chapterId);
    FIELD(ChapterMode, chapterMode);
    FIELD(int, bonusCoin);  // the factor by which a video multiplies the gold of a victory
};

class AdsTable {
public:
    FIELD(std::vector<std::shared_ptr<AdsData>>, datas);
    FIELD(std::vector<AdsCampaignData>, campaignDatas);

    std::shared_ptr<AdsData> GetAdsData(TriggerAdsType adsType) const;  // null for a placement without videos
    const AdsCampaignData* GetCampaignData(int chapterId, ChapterMode chapterMode) const;

    void ParseData(const CSVRows& rows);
    void ParseCampaignData(const CSVRows& rows);
};
