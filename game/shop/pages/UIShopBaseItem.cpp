/*
 * Displays one row of a mode shop from localData. A row with quantitySpent below 1 is paid with a
 * video, and Refresh then shows either the video icon or, once canShowRemainAds is false, a
 * countdown to the end of the day; other rows show their price. Optional child objects are looked
 * up by name, and their absence is tolerated.
 */
#include "game/shop/pages/UIShopBaseItem.hpp"

#include "game/config/BaseData.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/GradeType.hpp"

REGISTER(UIShopBaseItem);

void UIShopBaseItem::OnSetReference(Hook) {
    // A reference that is already set wins over the lookup by name.
    if (SceneObject* found = Object().Find("textQuantity"); found && !textQuantity) textQuantity = found->Get<Label>();
    if (SceneObject* found = Object().Find("timeRemainAds"); found && !timeRemainAds) timeRemainAds = found->Get<UITimeRemain>();
    if (!ads) ads = Object().Find("ads");
}

void UIShopBaseItem::SetData(const ShopTowerItemData& row, int place) {
    localData = row;
    index = place;
    Refresh();
}

void UIShopBaseItem::Refresh() {
    // A row without a reward leaves the widget unchanged, and GetFrame may rely on the reward
    // being there.
    if (!localData.itemReward) return;
    const BaseItem& reward = *localData.itemReward;
    textName->SetText(reward.Name());
    icon->SetSprite(reward.Icon());
    SetActiveAds(isAds() && canShowRemainAds());
    SetTimeRemain(isAds() && !canShowRemainAds(), GameSetup::Time().TimeRemainOfDaySeconds());
    textSpent->SetText(std::to_string(localData.quantitySpent));
    icon->SetActive(reward.type != ItemType::RandomEquipment && !IsItemSelect(reward.type));
    if (textQuantity) textQuantity->SetText(fmt::format(" <color=#38D954>+{}</color> {}", reward.quantity, reward.Name()));
    gbEquipment->SetSprite(GetFrame());
}

// For a random piece of equipment, the frame depends on the grade, which is its id. Other rewards get the common frame.
const Sprite* UIShopBaseItem::GetFrame() const {
    const BaseItem& reward = *localData.itemReward;
    // For other reward types the id is no grade, and the next line replaces the result.
    GradeType grade = GradeType(reward.id);
    if (reward.type != ItemType::RandomEquipment) grade = GradeType::Common;
    else if (grade != GradeType::Ultimate && grade != GradeType::Legendary) grade = GradeType::Unique;
    return BaseData::Instance().GetGradeBackground(grade);
}

void UIShopBaseItem::SetActiveAds(bool isActive) {
    if (ads) ads->SetActive(isAds() && canShowRemainAds());
    // A video row never shows its price, whatever isActive is.
    textSpent->SetActive(!isAds() && !isActive);
}

void UIShopBaseItem::SetTimeRemain(bool isActive, int64_t seconds) {
    if (!timeRemainAds) return;
    timeRemainAds->Object().Parent()->SetActive(isActive);
    if (isActive) timeRemainAds->SetTimeRefreshIn(seconds, TimeRemainFormatType::Auto);
}
