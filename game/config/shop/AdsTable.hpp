// Rewards of videos for each placement.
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
    FIELD(std::vector<BaseItems>, itemRewards);  // of the first video of the day, of the second ...; none where the game
                                                 // itself is what they pay: another entry, a skipped wave

    BaseItems GetReward(int index) const;
    int64_t GetTimeRemain() const;  // seconds until there are new ones

    void ParseData(const CSVRow& row);
};

struct AdsCampaignData {
    FIELD(int, chapterId);
    FIELD(ChapterMode, chapterMode);
    FIELD(int, bonusCoin);  // by how much a video multiplies the gold of a victory
};

class AdsTable {
public:
    FIELD(std::vector<std::shared_ptr<AdsData>>, datas);
    FIELD(std::vector<AdsCampaignData>, campaignDatas);

    std::shared_ptr<AdsData> GetAdsData(TriggerAdsType adsType) const;  // none for a place without videos
    const AdsCampaignData* GetCampaignData(int chapterId, ChapterMode chapterMode) const;

    void ParseData(const CSVRows& rows);
    void ParseCampaignData(const CSVRows& rows);
};
