// Interface of the adapters for ad networks.
#pragma once
#include "engine/core/Action.hpp"
#include "game/shop/ads/AdsCallbackType.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/shop/ads/ShowAdsType.hpp"

ENUM(AdsType, Network0, Network1, Mediation, Network3)  // only Mediation has an adapter

using AdsCallback = Action<AdsCallbackType>;

class IAds : public Living {
public:
    // The leading colons are needed because the method has the same name as the enum and hides it
    // inside the class.
    virtual ::AdsType AdsType() const = 0;
    virtual void Initialize(const std::string& appId) = 0;
    virtual void RemoveEvents() = 0;
    // The callback reports loading, not watching. MediationAds answers Finished as soon as an ad
    // is ready, so this result must not be taken for an earned reward.
    virtual void RequestAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) = 0;
    virtual bool CanShowAds(AdsPlacementType placement, ShowAdsType format) const = 0;
    virtual void ShowAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) = 0;
    virtual void HideAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) = 0;
    virtual void ShowTestUI(ShowAdsType format) = 0;
};
