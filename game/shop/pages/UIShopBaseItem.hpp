// Base of the rows in the tower, survival and arena shops. It shows the offer; subclasses add limits and purchases:
//     Row use=UI/Shop/ModeShopItem + UIShopTowerItem
#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/shop/ShopTowerItemData.hpp"
#include "game/core/time/UITimeRemain.hpp"

struct COMPONENT_BASE(UIShopBaseItem, Component) {
    CHILD(Label, textName);
    CHILD(Image, icon);
    CHILD(Label, textSpent);
    CHILD(Button, buttonClick);
    CHILD(Image, gbEquipment);  // frame of the item
    // Optional child objects, named like these members.
    FIELD(Ref<Label>, textQuantity);
    FIELD(Ref<SceneObject>, ads);
    FIELD(Ref<UITimeRemain>, timeRemainAds);  // time until the offer is available again; hidden together with its parent

    ShopTowerItemData localData;
    int index = 0;  // index in the shop's list

    virtual bool canShowRemainAds() const { return false; }  // whether the offer that costs a video is still available
    virtual void HandleOnButtonClick() { Refresh(); }
    virtual void SetData(const ShopTowerItemData& row, int index);
    virtual void Refresh();

    bool isAds() const { return localData.quantitySpent < 1; }
    void SetActiveAds(bool isActive);  // updates the video icon and the price; isActive: hides the price
    void SetTimeRemain(bool isActive, int64_t seconds);

    void OnSetReference(Hook) override;
    void OnCreate(Hook) override { buttonClick->OnClick += {this, &UIShopBaseItem::HandleOnButtonClick}; }

private:
    const Sprite* GetFrame() const;
};
