#pragma once
#include "engine/services/RewardedVideo.hpp"

// Plays no ads: a scene of the game with a count-down stands for a video or an interstitial.
class LocalVideo : public RewardedVideo {
public:
    std::vector<std::string> scenes;  // LocalDialogs, shown in turn; none: the ad ends after `seconds`, unseen
    double seconds = 2;
    VideoEnd end = VideoEnd::Rewarded;  // of a video that the player does not skip
    bool hasVideos = true;
    bool isBannerShown = false;

    void Start(const std::string&, const std::string&) override {}
    void CheckIntegration() override;
    void Load(Action<bool> answer) override { Fetch(&LocalVideo::isReady, std::move(answer)); }
    bool IsReady() const override { return isReady; }
    void Show(Action<VideoEnd> answer) override { Play(isReady, "rewarded", std::move(answer)); }
    void LoadInterstitial(Action<bool> answer) override { Fetch(&LocalVideo::isInterstitialReady, std::move(answer)); }
    bool IsInterstitialReady() const override { return isInterstitialReady; }
    void ShowInterstitial(Action<VideoEnd> answer) override { Play(isInterstitialReady, "interstitial", std::move(answer)); }
    void ShowBanner(bool isShown) override { isBannerShown = isShown; }

private:
    void Fetch(bool LocalVideo::*isLoaded, Action<bool> answer);
    void HandleLoaded(bool LocalVideo::*isLoaded, Action<bool> answer);
    void Play(bool& isLoaded, const std::string& unit, Action<VideoEnd> answer);
    void HandleEnd(std::string unit, Action<VideoEnd> answer, bool isFinished);

    bool isReady = false, isInterstitialReady = false;
    size_t shown = 0;
};
