/*
 * Adds a floor requirement, a single sale and rewards of the player's choice to the normal offer.
 * The sale is saved under index, so reordering the table's locked offers would attach old
 * purchases to other offers.
 */
#include "game/modes/tower/UIShopTowerLockItem.hpp"

#include "game/core/analytics/AnalyticsConstants.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/modes/tower/TowerRules.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/EquipmentSelectRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"

REGISTER(UIShopTowerLockItem);

bool UIShopTowerLockItem::IsSold() const { return PlayerSave().TowerRoamingData().GetShopItemLock(index).value; }
// FloorAvailable equals the number of cleared floors, so a floorUnlock of 10 is reached after
// clearing ten floors, indices 0 to 9.
bool UIShopTowerLockItem::IsReached() const { return TowerRules::FloorAvailable() >= localData.floorUnlock; }

void UIShopTowerLockItem::SetData(const ShopTowerItemData& row, int place) {
    UIShopTowerItem::SetData(row, place);
    itemReward->SetData(row.itemReward, AnalyticsConstants::shop_tower, place, 0);
}

void UIShopTowerLockItem::Refresh() {
    UIShopTowerItem::Refresh();
    bool canBuy = IsReached() && !IsSold();
    textLimit->SetText(GameLocalize::Limit(IsSold() ? " 0/1" : " 1/1"));
    textLock->SetText(GameLocalize::GetTextFormat("tower/pass_unlock", {localData.floorUnlock}));
    textLock->SetActive(!IsReached());
    textSpent->SetActive(IsReached());
    goSold->SetActive(IsSold());
    lockCover->SetActive(!canBuy);
    buttonClick->SetInteractable(canBuy);  // the cover blocks touches, but not keys and pads
}

void UIShopTowerLockItem::HandleOnButtonClick() {
    // A reward that must be chosen first stops here until the choice can be claimed, before the
    // purchase popup opens.
    if (IsItemSelect(localData.itemReward->type) &&
        !DataUtility::CanClaimItemSelect(AnalyticsConstants::shop_tower, true, index, 0))
        return;
    UIShopTowerItem::HandleOnButtonClick();
}

void UIShopTowerLockItem::BuyItem() {
    const BaseItem* reward = localData.itemReward.get();
    // The table holds just a placeholder for such rewards; the item granted is the stored choice,
    // and without one nothing is charged.
    if (IsItemSelect(reward->type))
        reward = PlayerSave().EquipmentSelectRoamingData().GetItem(
            DataUtility::GetKeyItemSelect(AnalyticsConstants::shop_tower, index, 0));
    if (!reward || !IsReached() || IsSold()) return;
    PayAndGrant(*reward);
    PlayerSave().TowerRoamingData().BuyItemLock(index);
    Refresh();
}
