// An offer of the tower shop that a floor unlocks, and that can be bought once.
#pragma once
#include "game/modes/tower/UIShopTowerItem.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

struct COMPONENT_BASE(UIShopTowerLockItem, UIShopTowerItem) {
    CHILD(Label, textLimit);
    CHILD(Label, textLock);
    CHILD(SceneObject, goSold);
    CHILD(UIBaseItem, itemReward);
    CHILD(SceneObject, lockCover);

    void HandleOnButtonClick() override;
    void SetData(const ShopTowerItemData& row, int place) override;
    void Refresh() override;
    void BuyItem() override;

private:
    bool IsSold() const;
    bool IsReached() const;
};
