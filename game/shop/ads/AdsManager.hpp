// The game's only access to ad networks. Screens use UIUtility::ShowAdsReward.
#pragma once
#include "game/core/Singleton.hpp"
#include "game/shop/ads/IAds.hpp"

class AdsManager : public Singleton<AdsManager, Lasts::Always> {
public:
    struct AdsCallbackData {  // the parameter of EventID::AdsShowComplete
        AdsPlacementType placement;
        AdsType adsType;
        ShowAdsType format;
        AdsCallbackType result;
    };

    void Init();
    static bool IsTest();  // whether a test build skips ads, so that every video finishes at once
    int CountAds() const { return int(ads.size()); }

    void LoadRewardAds() { RequestAds(AdsPlacementType::Default, ShowAdsType::RewardVideo, AdsType::Mediation); }
    bool IsRewardedAdReady() const { return CanShowAds(AdsPlacementType::Default, ShowAdsType::RewardVideo); }
    void ShowRewardedAd(AdsCallback callback) { ShowAds(AdsPlacementType::Default, ShowAdsType::RewardVideo, callback); }

    void LoadInterstitialAds() { RequestAds(AdsPlacementType::Default, ShowAdsType::Interstitial, AdsType::Mediation); }
    bool IsInterstitialAdReady() const { return CanShowAds(AdsPlacementType::Default, ShowAdsType::Interstitial); }
    void ShowInterstitial(AdsCallback callback) { ShowAds(AdsPlacementType::Default, ShowAdsType::Interstitial, callback); }

    bool CanShowAds(AdsPlacementType placement, ShowAdsType format) const { return IsTest() || GetAdsReady(placement, format); }
    void RequestAds(AdsPlacementType placement, ShowAdsType format, AdsType adsType, AdsCallback callback = {});
    void RequestAllAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback = {});
    void ShowAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback);  // only Finished earns a reward
    void HideAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback = {});

    // Returns an adapter that has an ad of this format ready; null when there is none.
    IAds* GetAdsReady(AdsPlacementType placement, ShowAdsType format) const;
    IAds* GetAdsFromType(AdsType adsType) const;
    static std::unique_ptr<IAds> GetAds(AdsType adsType);  // makes a new adapter
    void RemoveAds(const IAds* adapter);

private:
    void HandleShown(AdsPlacementType placement, AdsType adsType, ShowAdsType format, AdsCallback callback,
                     AdsCallbackType result);

    std::vector<std::unique_ptr<IAds>> ads;
};
