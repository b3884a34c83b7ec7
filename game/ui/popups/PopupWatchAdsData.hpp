// Payload of PopupWatchAds, which offers a reward for a video. The popup plays the video and counts it; the caller grants the
// reward.
#pragma once
#include "engine/core/Action.hpp"

enum class TriggerAdsType : int;

struct PopupWatchAdsData {
    TriggerAdsType triggerAdsType{};
    std::string title, decription;
    Action<> onClickAds;  // called when the video has been watched
};
