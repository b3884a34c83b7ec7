// Something that a video pays for. The popup sees to the video and counts it.
#pragma once
#include "engine/core/Action.hpp"

enum class TriggerAdsType : int;

struct PopupWatchAdsData {
    TriggerAdsType triggerAdsType{};
    std::string title, decription;
    Action<> onClickAds;  // it has been watched
};
