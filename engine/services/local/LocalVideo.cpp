#include "engine/services/local/LocalVideo.hpp"

#include "engine/services/Later.hpp"

void LocalVideo::Load(Action<bool> answer) { CallLater(0.1, {this, &LocalVideo::HandleLoaded, std::move(answer)}); }
void LocalVideo::HandleLoaded(Action<bool> answer) {
    isReady = hasVideos;
    answer(isReady);
}

void LocalVideo::Show(Action<VideoEnd> answer) {
    if (!std::exchange(isReady, false)) return answer(VideoEnd::Missing);
    CallLater(seconds, {this, &LocalVideo::HandleEnd, std::move(answer)});
}
void LocalVideo::HandleEnd(Action<VideoEnd> answer) {
    OnImpression({"local", "rewarded", 0.01});
    answer(end);
}
