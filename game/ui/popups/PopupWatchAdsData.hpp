// A reward for watching a video. The popup plays the video and counts it.
#pragma once
#include "engine/core/Action.hpp"

enum class TriggerAdsType : int;

struct PopupWatchAdsData {
    TriggerAdsType triggerAdsType{};
    std::string title, decription;
    Action<> onClickAds;  // called when the video has been watched
};
