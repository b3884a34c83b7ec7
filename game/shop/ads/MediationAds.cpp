/*
 * Connects the ad interface to the video service of the engine, and does without ads when that
 * service is absent. Loading and showing each keep one callback per format, which HandleLoaded or
 * HandleEnd takes out and calls when the service answers. Initialize also listens for the
 * application's pause, so that the service can be paused and resumed with the game.
 */
#include "game/shop/ads/MediationAds.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/server/services/PlayerService.hpp"

static bool IsFullScreen(ShowAdsType format) { return format == ShowAdsType::RewardVideo || format == ShowAdsType::Interstitial; }

void MediationAds::Initialize(const std::string& appId) {
    // A second call does nothing, which keeps the pause listener and the revenue handler from
    // being added twice. Without a service, inited stays false, so a later call can still succeed.
    if (inited || !Services::video) return;
    if (EventDispatcher::Instance())
        EventDispatcher::Instance()->RegisterListener(EventID::OnApplicationPause, {this, &MediationAds::HandlePause});
    Log::Info("[Ads] Initializing");
    if (Log::isShown) Services::video->CheckIntegration();
    Services::video->OnImpression += &GameAnalytics::SenAdsRevenue;
    std::string playerId = PlayerService::PublicId();  // never the auth token, which opens the account
    Services::video->Start(appId, playerId.empty() ? Device::Id() : playerId);
    inited = true;
}

void MediationAds::RemoveEvents() {
    inited = false;
    // Callers still waiting for an ad to end get no answer after this.
    showCallbacks.clear();
    if (EventDispatcher::Instance())
        EventDispatcher::Instance()->RemoveListener(EventID::OnApplicationPause, {this, &MediationAds::HandlePause});
}

bool MediationAds::CanShowAds(AdsPlacementType, ShowAdsType format) const {
    if (!Services::video) return false;
    if (format == ShowAdsType::RewardVideo) return Services::video->IsReady();
    if (format == ShowAdsType::Interstitial) return Services::video->IsInterstitialReady();
    return format == ShowAdsType::Banner;
}

void MediationAds::RequestAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) {
    if (!IsFullScreen(format)) return;
    // There is one slot per format: a second request before the answer replaces the first
    // callback, which is then never called. The slot must be filled before HandleLoaded runs,
    // which can happen right below.
    requestCallbacks[format] = std::move(callback);
    bool isReady = CanShowAds(placement, format);
    if (isReady || !Services::video) return HandleLoaded(format, isReady);
    Log::Info("[Ads] Load {}", NameOf(format));
    Action<bool> answer{this, &MediationAds::HandleLoaded, format};
    if (format == ShowAdsType::RewardVideo) Services::video->Load(answer);
    else Services::video->LoadInterstitial(answer);
}

void MediationAds::HandleLoaded(ShowAdsType format, bool isAvailable) {
    AdsCallbackType missing = format == ShowAdsType::RewardVideo ? AdsCallbackType::NotAvailable : AdsCallbackType::Failed;
    // The slot is emptied before the call. The callback can therefore request another ad without
    // losing the new callback, and each callback runs at most once.
    std::exchange(requestCallbacks[format], {})(isAvailable ? AdsCallbackType::Finished : missing);
}

void MediationAds::ShowAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) {
    if (format == ShowAdsType::Banner && Services::video) Services::video->ShowBanner(true);
    // A banner is only switched on and has no end to report, so its callback is not called.
    if (!IsFullScreen(format)) return;
    showCallbacks[format] = std::move(callback);
    Action<VideoEnd> answer{this, &MediationAds::HandleEnd, format};
    // A missing ad takes the same way through HandleEnd as a real end, so the caller still gets an
    // answer.
    if (!CanShowAds(placement, format)) answer(VideoEnd::Missing);
    else if (format == ShowAdsType::RewardVideo) Services::video->Show(answer);
    else Services::video->ShowInterstitial(answer);
}

static AdsCallbackType ResultOf(ShowAdsType format, VideoEnd end) {
    if (end == VideoEnd::Missing) return AdsCallbackType::NotAvailable;
    if (end == VideoEnd::Failed) return AdsCallbackType::Failed;
    // Closing a reward video early counts as Skipped and earns nothing, while closing an
    // interstitial is its normal end and counts as Finished.
    return end == VideoEnd::Closed && format == ShowAdsType::RewardVideo ? AdsCallbackType::Skipped : AdsCallbackType::Finished;
}

void MediationAds::HandleEnd(ShowAdsType format, VideoEnd end) {
    Log::Info("[Ads] {} ended: {}", NameOf(format), NameOf(end));
    std::exchange(showCallbacks[format], {})(ResultOf(format, end));
}

void MediationAds::HideAds(AdsPlacementType, ShowAdsType, AdsCallback callback) {
    if (Services::video) Services::video->ShowBanner(false);
    callback(AdsCallbackType::Finished);
}

void MediationAds::ShowTestUI(ShowAdsType) {
    if (Services::video) Services::video->CheckIntegration();
}

void MediationAds::HandlePause(Component*, const std::any& parameter) {
    // The pointer form of any_cast gives null for a parameter of another type, where the reference
    // form would throw.
    const bool* isPaused = std::any_cast<bool>(&parameter);
    if (!isPaused || !Services::video) return;
    Services::video->Pause(*isPaused);
    Log::Info("[Ads] Application paused: {}", *isPaused);
}
