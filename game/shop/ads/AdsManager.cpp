#include "game/shop/ads/AdsManager.hpp"

#include "engine/services/Device.hpp"
#include "engine/services/Services.hpp"
#include "game/core/GameAnalytics.hpp"
#include "game/core/GameSetup.hpp"

void AdsManager::Init() {
    if (!Services::video) return;
    Services::video->OnImpression += &GameAnalytics::SenAdsRevenue;
    Services::video->Start(GameSetup::Instance()->MediationAppId(), Device::Id());
}

void AdsManager::LoadRewardAds() {
    if (Services::video && !Services::video->IsReady()) Services::video->Load({});
}
