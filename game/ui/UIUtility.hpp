// Small operations used all over the game.
#pragma once
#include <string>

#include "engine/core/Action.hpp"

struct Label;
enum class AdsPlacementType : int;

class UIUtility {
public:
    static void SetTextOrHide(Label& label, const std::string& text);  // so that it takes no room when there is nothing to say

    // A video for a reward: `complete` runs when it was earned. Before it, and whatever came of the video, `onFinish` does.
    static void ShowAdsReward(AdsPlacementType placement, Action<> complete, Action<> onFinish = {});
    static bool CanIgnoreAds() { return GetDayIgnoreAds() >= 0; }  // the player has bought them off: rewards come at once
    static int GetDayIgnoreAds();                                  // days left of it; -1 when there are videos
};
