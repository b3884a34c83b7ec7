#pragma once
#include "game/core/Singleton.hpp"

// Rewarded videos.
class AdsManager : public Singleton<AdsManager> {
public:
    void Init();
    void LoadRewardAds();  // so that the next video begins at once
};
