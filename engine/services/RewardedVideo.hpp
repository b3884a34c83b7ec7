// The ad network: videos that the player watches for a reward, and the formats that pay nothing.
#pragma once
#include <string>

#include "engine/core/Action.hpp"
#include "engine/core/Enum.hpp"

// Closed: before the reward was earned. Missing: there was none to show. Failed: it could not be played.
ENUM(VideoEnd, Rewarded, Closed, Missing, Failed)

struct AdImpression {
    std::string network, unit;
    double revenue = 0;  // in dollars
};

class RewardedVideo : public Living {
public:
    virtual void Start(const std::string& appKey, const std::string& userId) = 0;
    virtual void Pause(bool) {}           // the application goes to the background, or returns
    virtual void CheckIntegration() = 0;  // logs the network's version and set-up

    virtual void Load(Action<bool> answer) = 0;  // true when one can be shown
    virtual bool IsReady() const = 0;
    // Answered exactly once. A video that earned its reward is Rewarded, however it was closed.
    virtual void Show(Action<VideoEnd> answer) = 0;

    virtual void LoadInterstitial(Action<bool> answer) = 0;
    virtual bool IsInterstitialReady() const = 0;
    virtual void ShowInterstitial(Action<VideoEnd> answer) = 0;

    virtual void ShowBanner(bool isShown) = 0;  // at the bottom of the screen; loads it when needed

    Action<const AdImpression&> OnImpression;
};
