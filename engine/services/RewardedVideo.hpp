// Interface of the ad network: rewarded videos, and other ad formats.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

// Closed: before the reward was earned. Missing: no video available. Failed: playing it failed.
ENUM(VideoEnd, Rewarded, Closed, Missing, Failed)

struct AdImpression {
    std::string network, unit;
    double revenue = 0;  // revenue of one view, in dollars
};

class RewardedVideo : public Living {
public:
    virtual void Start(const std::string& appKey, const std::string& userId) = 0;
    virtual void Pause(bool) {}           // true: the application goes to the background; false: it returns
    virtual void CheckIntegration() = 0;  // logs the network's version and configuration

    virtual void Load(Action<bool> answer) = 0;  // answers true when a video is available
    virtual bool IsReady() const = 0;
    // Answers exactly once. If the reward was earned, the answer is Rewarded, however the video was closed.
    virtual void Show(Action<VideoEnd> answer) = 0;

    virtual void LoadInterstitial(Action<bool> answer) = 0;
    virtual bool IsInterstitialReady() const = 0;
    virtual void ShowInterstitial(Action<VideoEnd> answer) = 0;

    virtual void ShowBanner(bool isShown) = 0;  // a banner at the bottom of the screen; loads it if necessary

    Action<const AdImpression&> OnImpression;
};
