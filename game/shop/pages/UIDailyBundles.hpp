// The shop's page of the daily or the weekly bundles.
#pragma once
#include "game/core/UITimeRemain.hpp"
#include "game/shop/offers/ShopTabType.hpp"

struct COMPONENT_BASE(UIDailyBundles, Component) {
    CHILD(UITimeRemain, timeRemain);
    CHILD(SceneObject, dailyBundles);

    void SetData(ShopTabType tab);
};
