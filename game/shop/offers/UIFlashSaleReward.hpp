// One reward of a one-time offer.
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIFlashSaleReward, Component) {
    CHILD(Button, buttonClick);
    CHILD(Image, icon);
    CHILD(Label, textQuantity);
    FIELD(Ref<UIBaseItem>, item);  // lets the player choose the reward; optional
    std::shared_ptr<BaseItem> data;

    // A choice is stored under sourceSelectItem and the reward's index, where the purchase looks it up.
    virtual void SetData(std::shared_ptr<BaseItem> reward, const std::string& sourceSelectItem, int index);

    void OnCreate(Hook) override;
};

// The weapon of Leonard's bundle, which the player chooses in a framed view, baseItem, instead of `item`.
struct COMPONENT_BASE(UIFlashSaleRewardLeonard, UIFlashSaleReward) {
    FIELD(Ref<UIBaseItem>, baseItem);

    void SetData(std::shared_ptr<BaseItem> reward, const std::string& sourceSelectItem, int index) override;
};
