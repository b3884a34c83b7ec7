#pragma once
#include "engine/services/RewardedVideo.hpp"

// Replaces videos and other ads by a scene of the game with a countdown.
class LocalVideo : public RewardedVideo {
public:
    // Layouts of LocalDialogs, used in turn; empty: the ad ends after `seconds`, without a picture.
    std::vector<std::string> scenes;
    double seconds = 2;
    VideoEnd end = VideoEnd::Rewarded;  // result of a video that the player does not skip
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
    void Fetch(bool LocalVideo::* isLoaded, Action<bool> answer);
    void HandleLoaded(bool LocalVideo::* isLoaded, Action<bool> answer);
    void Play(bool& isLoaded, const std::string& unit, Action<VideoEnd> answer);
    void HandleEnd(std::string unit, Action<VideoEnd> answer, bool isFinished);

    bool isReady = false, isInterstitialReady = false;
    size_t shown = 0;
};
