// A button that plays a video for a reward, as often a day as its place allows:
//     buttonAds width=230 + Button style=secondary icon=Atlas/Menu/Ads + UIBaseButtonAds triggerAdsType=TowerPurify
#pragma once
#include "engine/ui/Button.hpp"
#include "game/config/shop/TriggerAdsType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIBaseButtonAds, Component) {
    FIELD(TriggerAdsType, triggerAdsType, TriggerAdsType::None);

    FIELD(bool, IsLenght, true);  // the count stands on the caption's line, not below it
    // Optional; found by these names. UI/Shop/ButtonAds has both.
    FIELD(Ref<SceneObject>, blackButtonAds);  // covers the button at the limit
    FIELD(Ref<UITimeRemain>, timeRemain);     // until there are new videos
    Action<> onWatchAdsComplete;              // the video has been counted, and what its place pays is granted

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
