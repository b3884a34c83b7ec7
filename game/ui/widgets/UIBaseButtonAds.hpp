// A button that plays a video for a reward, as often a day as its place allows:
//     buttonAds width=230 + Button style=secondary icon=Atlas/Menu/Ads + UIBaseButtonAds triggerAdsType=TowerPurify
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/shop/TriggerAdsType.hpp"

COMPONENT_BASE(UIBaseButtonAds, Component) {
    FIELD(TriggerAdsType, triggerAdsType, TriggerAdsType::None);

    Action<> onWatchAdsComplete;  // the video has been counted, and what its place pays is granted

    void SetData(TriggerAdsType triggerAdsType, Action<> onWatchAdsComplete);
    void Refresh();

    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void Watch();
    void HandleOnWatched();
};
