/*
 * Pretends to load and play ads. Fetch sets a flag after 0.1 seconds, Play uses it up, and
 * HandleEnd reports the result. Rewarded videos and interstitials share these steps and differ
 * only in the flag and the unit they pass.
 */
#include "engine/services/local/LocalVideo.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Later.hpp"
#include "engine/services/local/LocalDialog.hpp"

void LocalVideo::CheckIntegration() { Log::Info("[Ads] The local stand-in needs no network and has no advertising id"); }

void LocalVideo::Fetch(bool LocalVideo::* isLoaded, Action<bool> answer) {
    CallLater(0.1, {this, &LocalVideo::HandleLoaded, isLoaded, std::move(answer)});
}

void LocalVideo::HandleLoaded(bool LocalVideo::* isLoaded, Action<bool> answer) {
    this->*isLoaded = hasVideos;
    answer(hasVideos);
}

void LocalVideo::Play(bool& isLoaded, const std::string& unit, Action<VideoEnd> answer) {
    // A successful load allows one showing; the next one without a new load answers Missing at
    // once.
    if (!std::exchange(isLoaded, false)) return answer(VideoEnd::Missing);
    // Without a dialog nobody can skip, so `isFinished` is fixed to true; otherwise the dialog's
    // answer supplies it.
    if (scenes.empty()) CallLater(seconds, {this, &LocalVideo::HandleEnd, unit, std::move(answer), true});
    else LocalDialog::Open(scenes[shown++ % scenes.size()], {this, &LocalVideo::HandleEnd, unit, std::move(answer)});
}

void LocalVideo::HandleEnd(std::string unit, Action<VideoEnd> answer, bool isFinished) {
    OnImpression({"local", unit, 0.01});
    answer(isFinished ? end : VideoEnd::Closed);
}
