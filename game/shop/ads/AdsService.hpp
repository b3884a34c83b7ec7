#pragma once
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/shop/ads/ShowAdsType.hpp"

// The ids of the game's ad placements in the ad networks, one for each format.
class AdsService {
public:
    static constexpr std::string_view GetAdsPlacement(AdsPlacementType, ShowAdsType format) {
        switch (format) {
            case ShowAdsType::RewardVideo: return "rewardVideo";
            case ShowAdsType::Interstitial: return "interstitial";
            case ShowAdsType::Banner: return "banner";
            case ShowAdsType::Video: return "video";
            default: return "default";
        }
    }
};
