// An offer of the tower shop that can be bought for demon seeds without limit.
#pragma once
#include "game/shop/pages/UIShopBaseItem.hpp"
#include "game/ui/widgets/UIClickCurrency.hpp"

struct COMPONENT_BASE(UIShopTowerItem, UIShopBaseItem) {
    void HandleOnButtonClick() override;
    void SetData(const ShopTowerItemData& row, int place) override;
    virtual void BuyItem() { PayAndGrant(*localData.itemReward); }

protected:
    void PayAndGrant(BaseItem reward);

private:
    BaseItem Price() const { return {localData.quantitySpent, ItemType::DemonSeed}; }
    void HandleOnYes();
};
