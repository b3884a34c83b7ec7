// A one-time offer with its own description and art: the rune and reforge bundles.
#pragma once
#include "engine/ui/Image.hpp"
#include "game/shop/offers/UIFlashSaleItem.hpp"

struct COMPONENT_BASE(UIRuneBundleItem, UIFlashSaleItem) {
    CHILD(Label, textDesc);
    CHILD(Image, bg);
    CHILD(SceneObject, itemRewards);
    // Optional child object, which has a child for each offer id.
    FIELD(Ref<SceneObject>, icons);
    FIELD(std::vector<SpriteRef>, sprites);

    void SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought) override;
};
