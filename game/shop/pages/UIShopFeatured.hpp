// The shop page for the starter and expert packs, with the largest packs of gems and gold below them.
#pragma once
#include "game/config/shop/ShopTabType.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/shop/pages/UIBasePack.hpp"
#include "game/ui/menu/UIPromo.hpp"

struct COMPONENT_BASE(UIFeaturedPack, UIBasePack) {
    CHILD(UITimeRemain, timeRemain);
    FIELD(ShopTabType, shopGroupType);

    void Refresh() override;
};

struct COMPONENT_BASE(UIShopFeatured, Component) {
    PART(UIPromo, promo);
    CHILD(SceneObject, transformParent);  // the pages of the carousel
    CHILD(SceneObject, uiShopItems);

    void Refresh(ShopTabType groupType, bool init);  // turns to the page of this pack, unless init is true

private:
    void InitFeatured(ShopTabType type);
    UIFeaturedPack* FindPack(ShopTabType type) const;
    UIFeaturedPack& GetAndInitFeaturedPack(ShopTabType type);

    Refs<UIFeaturedPack> featurePacks;
};
