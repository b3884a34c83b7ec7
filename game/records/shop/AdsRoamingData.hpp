#pragma once
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class AdsData;

// The rewarded videos that the player has watched today at one placement.
class AdsUserData {
public:
    KEYED("00", TriggerAdsType, adsType);
    KEYED("01", int, numberAds);
    KEYED("02", int64_t, timeAds);  // time when the count resets

    std::shared_ptr<AdsData> LocalData() const;  // null for a placement without videos
    int GetNumberCanShowAds() const;             // number of videos left today
    bool CanShowAds() const { return GetNumberCanShowAds() > 0; }
    void ShowAds();                   // call it when a video was watched to its end: counts it and grants the reward
    std::string GetAnalytic() const;  // analytics source of the rewards
    void RefreshData();
};

class AdsRoamingData : public RoamingData<AdsRoamingData> {  // videos of all placements, and the removal of ads
public:
    KEYED("01", std::vector<std::shared_ptr<AdsUserData>>, ads);
    KEYED("02", int64_t, timeIgnoreAds);   // until this time, rewards are given without a video
    KEYED("03", bool, isActiveIgnoreAds);  // whether the player has bought the removal of ads

    AdsUserData& GetOrCreateAdsType(TriggerAdsType adsType);
    void SetRemoveAds();  // call it when the player has bought the removal of ads
    bool CanIgnoreAds() const;
    int GetDayRemoveAds() const;  // number of days left without ads
    void RefreshData() override;
};
