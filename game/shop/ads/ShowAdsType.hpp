#pragma once
#include "engine/core/Enum.hpp"

ENUM(ShowAdsType, RewardVideo, Interstitial, Banner, Video)
