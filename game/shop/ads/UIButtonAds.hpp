// A watch-ad button. Its owner checks the limit and grants the reward:
//     buttonAds use=UI/Shop/ButtonAds + UIButtonAds
#pragma once
#include "engine/ui/Button.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIButtonAds, Component) {
    PART(Button, buttonAds);
    CHILD(SceneObject, blackButtonAds);  // covers the button when no videos are left
    CHILD(UITimeRemain, timeRemain);

    // canShowAds: whether a video can be watched now. timeRefresh: seconds until videos are available again.
    void SetData(bool canShowAds, int64_t timeRefresh, std::string_view textButtonAds, Action<> onClickAds);

    void OnCreate(Hook) override;

private:
    Action<> onClickAds;
};
