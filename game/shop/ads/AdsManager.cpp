/*
 * Owns the adapters for ad networks and routes requests to load, show or hide an ad to them. Init
 * has to run first, because without an adapter ShowAds answers Failed unless ads are skipped for
 * testing. A shown ad comes back through HandleShown, which informs the caller, posts an event and
 * requests the next ad.
 */
#include "game/shop/ads/AdsManager.hpp"

#include "engine/core/Log.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/events/EventDispatcher.hpp"
#include "game/shop/ads/MediationAds.hpp"

void AdsManager::Init() {
    // Init can run again, so the old adapters give up their listeners before they are destroyed.
    for (const auto& adapter : ads) adapter->RemoveEvents();
    ads.clear();
    std::unique_ptr<IAds> adapter = GetAds(AdsType::Mediation);
    adapter->Initialize(GameSetup::Instance() ? GameSetup::Instance()->MediationAppId() : std::string());
    ads.push_back(std::move(adapter));
}

bool AdsManager::IsTest() { return GameSetup::Instance() && GameSetup::Instance()->IgnoreWatchAds(); }

// ---- adapters

std::unique_ptr<IAds> AdsManager::GetAds(AdsType adsType) {
    if (adsType == AdsType::Mediation) return std::make_unique<MediationAds>();
    // Networks that have a name but no adapter return null without a log entry.
    if (NameOf(adsType).empty()) Log::Info("[Ads] Not implement: {}", int(adsType));
    return nullptr;
}

IAds* AdsManager::GetAdsReady(AdsPlacementType placement, ShowAdsType format) const {
    for (const auto& adapter : ads)
        if (adapter->CanShowAds(placement, format)) return adapter.get();
    return nullptr;
}

IAds* AdsManager::GetAdsFromType(AdsType adsType) const {
    for (const auto& adapter : ads)
        if (adapter->AdsType() == adsType) return adapter.get();
    return nullptr;
}

void AdsManager::RemoveAds(const IAds* adapter) {
    // The list owns its adapters, so this destroys the adapter, and pointers from GetAdsReady or
    // GetAdsFromType to it become invalid.
    std::erase_if(ads, [&](const auto& each) { return each.get() == adapter; });
}

// ---- loading and showing

void AdsManager::RequestAds(AdsPlacementType placement, ShowAdsType format, AdsType adsType, AdsCallback callback) {
    Log::Info("[Ads] Request ads placement: {}", NameOf(adsType));
    if (IAds* adapter = GetAdsFromType(adsType)) adapter->RequestAds(placement, format, std::move(callback));
}

void AdsManager::RequestAllAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) {
    Log::Info("[Ads] Request all ads");
    for (const auto& adapter : ads) adapter->RequestAds(placement, format, callback);
}

void AdsManager::ShowAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) {
    Log::Info("[Ads] Show ads placement: {}", NameOf(placement));
    // Answers at once and bypasses HandleShown, so a skipped ad posts no AdsShowComplete event and
    // loads no successor.
    if (IsTest()) return callback(AdsCallbackType::Finished);
    IAds* adapter = GetAdsReady(placement, format);
    if (!adapter) return callback(AdsCallbackType::Failed);
    adapter->ShowAds(placement, format, {this, &AdsManager::HandleShown, placement, adapter->AdsType(), format, callback});
}

void AdsManager::HandleShown(AdsPlacementType placement, AdsType adsType, ShowAdsType format, AdsCallback callback,
                             AdsCallbackType result) {
    // The caller learns the result before the listeners of the event do. The next ad is requested
    // last and after any result, including a failure, so that one can be ready for the next call.
    callback(result);
    PostEvent(nullptr, EventID::AdsShowComplete, AdsCallbackData{placement, adsType, format, result});
    RequestAds(placement, format, adsType);
}

void AdsManager::HideAds(AdsPlacementType placement, ShowAdsType format, AdsCallback callback) {
    // The adapters get an empty callback, so the caller is answered once and not once per adapter.
    if (!IsTest())
        for (const auto& adapter : ads) adapter->HideAds(placement, format, {});
    callback(AdsCallbackType::Finished);
}
