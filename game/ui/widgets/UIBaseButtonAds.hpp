// A button that plays a video for a reward, up to the daily limit of its placement:
//     buttonAds width=230 + Button style=secondary icon=Atlas/Menu/Ads + UIBaseButtonAds triggerAdsType=TowerPurify
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIBaseButtonAds, Component) {
    FIELD(TriggerAdsType, triggerAdsType, TriggerAdsType::None);

    FIELD(bool, IsLenght, true);  // shows the number of videos left beside the caption, not below it
    // Optional child objects; UI/Shop/ButtonAds has both.
    FIELD(Ref<SceneObject>, blackButtonAds);  // covers the button at the limit
    FIELD(Ref<UITimeRemain>, timeRemain);     // time until videos are available again
    Action<> onWatchAdsComplete;              // called when the video has been counted and its reward granted

    void SetData(TriggerAdsType triggerAdsType, Action<> onWatchAdsComplete);
    void SetData(Action<> complete) { onWatchAdsComplete = std::move(complete); }
    void Refresh();

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override;
    void OnEnable(Hook) override;

private:
    void Watch();
    void HandleOnWatched();
};
