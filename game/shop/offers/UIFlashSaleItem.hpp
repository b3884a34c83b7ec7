// A real-money offer that can be bought once: its rewards, its price and its buy button.
//     flashSale1 use=UI/Shop/FlashSaleItem + UIFlashSaleItem
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/shop/FlashSaleData.hpp"
#include "game/records/shop/FlashSaleUserData.hpp"

struct COMPONENT_BASE(UIFlashSaleItem, Component) {
    CHILD(Label, textTitle);
    CHILD(Button, buttonClick);
    CHILD(Label, textIAP);
    CHILD(SceneObject, goLockButton);
    // Optional child objects, named like these members.
    FIELD(Ref<Label>, textProfit);
    FIELD(Ref<Label>, textLimit);
    FIELD(Ref<SceneObject>, itemRewads);  // its children are UIFlashSaleReward cells

    std::shared_ptr<FlashSaleData> data;
    std::shared_ptr<FlashSaleUserData> userData;
    Action<> onClick;  // runs after a purchase

    virtual void HandleOnClickBuy();
    // If the player can choose a reward, the choice is stored under the offer's product name.
    virtual void SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought);
    virtual bool CanBuyIAP() const;

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIFlashSaleItem::HandleOnClickBuy}; }
};
