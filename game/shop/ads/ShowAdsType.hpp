#pragma once
#include "engine/core/Enum.hpp"

// The formats of ads.
ENUM(ShowAdsType, RewardVideo, Interstitial, Banner, Video)
