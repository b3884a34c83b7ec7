// Something that costs a video or gems. The popup sees to the video, and asks whether there are gems enough; it pays nothing.
#pragma once
#include "engine/core/Action.hpp"

enum class AdsPlacementType : int;

struct PopupAdsOrGemData {
    int numberGem = 0;
    AdsPlacementType adsPlacementType{};
    int quantityAds = 0;  // videos that are left
    Action<> onClickAds, onClickGem;
    bool isSilent = false;  // it opens without a sound
};
