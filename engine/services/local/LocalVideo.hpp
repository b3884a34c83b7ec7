#pragma once
#include "engine/services/RewardedVideo.hpp"

// Nothing to see: waits a moment and rewards.
class LocalVideo : public RewardedVideo {
public:
    double seconds = 2;
    VideoEnd end = VideoEnd::Rewarded;
    bool hasVideos = true;

    void Start(const std::string&, const std::string&) override {}
    void Load(Action<bool> answer) override;
    bool IsReady() const override { return isReady; }
    void Show(Action<VideoEnd> answer) override;

private:
    void HandleLoaded(Action<bool> answer);
    void HandleEnd(Action<VideoEnd> answer);
    bool isReady = false;
};
