// The shop's page of the daily or the weekly bundles.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIDailyBundles, Component) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(SceneObject, dailyBundles);

    void SetData(ShopTabType tab);
};
