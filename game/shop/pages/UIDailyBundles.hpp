// The shop page for daily or weekly bundles.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIDailyBundles, Component) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(SceneObject, dailyBundles);

    void SetData(ShopTabType tab);
};
