// Payload of PopupAdsOrGem, which offers something for a video or gems. The popup plays the video, and checks whether the
// player has enough gems; the caller charges them.
#pragma once
#include "engine/core/Action.hpp"

enum class AdsPlacementType : int;

struct PopupAdsOrGemData {
    int numberGem = 0;
    AdsPlacementType adsPlacementType{};
    int quantityAds = 0;  // number of videos left today
    Action<> onClickAds, onClickGem;
    bool isSilent = false;  // whether the popup opens without a sound
};
