#pragma once
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/records/saving/ISaveRoamingData.hpp"

class AdsData;

// The videos that the player has watched at one place today.
class AdsUserData {
public:
    KEYED("00", TriggerAdsType, adsType);
    KEYED("01", int, numberAds);
    KEYED("02", int64_t, timeAds);  // after it, a new day's count begins

    std::shared_ptr<AdsData> LocalData() const;  // none for a place without videos
    int GetNumberCanShowAds() const;             // how many are left today
    bool CanShowAds() const { return GetNumberCanShowAds() > 0; }
    void ShowAds();  // counts a video that was watched to its end, and grants its reward
    std::string GetAnalytic() const;
    void RefreshData();
};

class AdsRoamingData : public RoamingData<AdsRoamingData> {
public:
    KEYED("01", std::vector<std::shared_ptr<AdsUserData>>, ads);
    KEYED("02", int64_t, timeIgnoreAds);  // until then there are no videos, and their rewards come at once
    KEYED("03", bool, isActiveIgnoreAds);

    AdsUserData& GetOrCreateAdsType(TriggerAdsType adsType);
    void SetRemoveAds();  // after the purchase that removes ads
    bool CanIgnoreAds() const;
    int GetDayRemoveAds() const;  // days left
    void RefreshData() override;
};
