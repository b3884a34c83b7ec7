// Adapter for the platform's ad service. Each format keeps one show callback and one request callback; a new one replaces
// the old one without calling it.
#pragma once
#include <any>
#include <map>

#include "game/shop/ads/IAds.hpp"

class Component;
enum class VideoEnd : int;

class MediationAds : public IAds {
public:
    ::AdsType AdsType() const override { return ::AdsType::Mediation; }
    void Initialize(const std::string& appId) override;
    void RemoveEvents() override;
    void RequestAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) override;
    bool CanShowAds(AdsPlacementType placement, ShowAdsType format) const override;
    void ShowAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) override;
    void HideAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) override;
    void ShowTestUI(ShowAdsType format) override;

private:
    void HandleLoaded(ShowAdsType format, bool isAvailable);
    void HandleEnd(ShowAdsType format, VideoEnd end);
    void HandlePause(Component* sender, const std::any& isPaused);

    bool inited = false;
    std::map<ShowAdsType, AdsCallback> showCallbacks, requestCallbacks;
};
