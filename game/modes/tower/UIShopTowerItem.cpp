/*
 * Takes a purchase from click to payment: the click opens a popup, its confirmation runs
 * HandleOnYes, and that calls the virtual BuyItem once price and inventory allow it.
 */
#include "game/modes/tower/UIShopTowerItem.hpp"

#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIShopTowerItem);

void UIShopTowerItem::SetData(const ShopTowerItemData& row, int place) {
    UIShopBaseItem::SetData(row, place);
    // The widget gets its own copy of the reward, so it doesn't share the table's item.
    if (auto* info = gbEquipment->Get<UIClickCurrency>()) info->SetData(std::make_shared<BaseItem>(*row.itemReward));
}

void UIShopTowerItem::HandleOnButtonClick() {
    UIShopBaseItem::HandleOnButtonClick();
    MenuManager::Instance()->ShowPopupBuyItem({this, &UIShopTowerItem::HandleOnYes});
}

void UIShopTowerItem::HandleOnYes() {
    if (DataUtility::CanSpentDataShowPopup(Price()) && DataUtility::CanGetItemInventory(*localData.itemReward, true)) BuyItem();
}

void UIShopTowerItem::PayAndGrant(BaseItem reward) {
    DataUtility::AddSpentData(Price(), AnalyticsConstants::shop_tower, true);
    DataUtility::AddData(reward, AnalyticsConstants::shop_tower, true, true);
}
