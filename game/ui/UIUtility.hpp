// Small operations used all over the game.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Math.hpp"

struct Label;
enum class AdsPlacementType : int;

class UIUtility {
public:
    static void SetTextOrHide(Label& label, const std::string& text);  // so that it takes no room when there is nothing to say

    // The point that lies fillAmount (0 to 1) of the way from start to end.
    static Vector2 GetPositionFollowFillAmount(Vector2 start, Vector2 end, float fillAmount);
    // An arc from start to end whose top lies `height` above the straight line, at t = 0.5.
    static Vector2 Parabola(Vector2 start, Vector2 end, float height, float t);

    // A video for a reward: `complete` runs when it was earned. Before it, and whatever came of the video, `onFinish` does.
    static void ShowAdsReward(AdsPlacementType placement, Action<> complete, Action<> onFinish = {});
    static bool CanIgnoreAds() { return GetDayIgnoreAds() >= 0; }  // the player has bought them off: rewards come at once
    static int GetDayIgnoreAds();                                  // days left of it; -1 when there are videos
};
