/*
 * Extends the one-time offer of UIFlashSaleItem with a description, art and its own kind of reward
 * cell. The base class runs first and stores the offer in data, from which the rest is filled; the
 * lock, the purchase and the callback stay with it.
 */
#include "game/shop/offers/UIRuneBundleItem.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/shop/offers/TimesQuantity.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

REGISTER(UIRuneBundleItem);

struct COMPONENT(UIRuneBundleItemReward, Component) {
    CHILD(Image, icon);
    CHILD(Label, textQuantity);
    CHILD(UIBaseItem, itemView);  // shows a rune, or a reward that the player can choose

    void SetData(const IShop& offer, size_t index) {
        const BaseItem& reward = *offer.itemRewards[index];
        bool isRune = reward.type == ItemType::Rune;
        // Exactly one of icon and itemView is active, which matters when a cell is filled again
        // with another kind of reward.
        bool needsView = isRune || IsItemSelect(reward.type);
        icon->SetActive(!needsView);
        itemView->SetActive(needsView);
        if (needsView) itemView->SetData(std::make_shared<BaseItem>(reward), offer.productNameId, 0, int(index));
        else icon->SetSprite(reward.Icon());
        textQuantity->SetText(
            TimesQuantity(isRune ? DataUtility::ChangeColorRed(reward.Name()) : reward.Name(), reward.quantity));
    }
};

void UIRuneBundleItem::SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought) {
    UIFlashSaleItem::SetData(std::move(offer), state, std::move(onBought));
    textDesc->SetText(data->Decription());
    if (icons) icons->ShowOnly(data->id);
    // An id without a sprite keeps the present background. A negative id becomes a huge number in
    // the cast and fails the test too.
    if (size_t(data->id) < sprites.size()) bg->SetSprite(sprites[size_t(data->id)]);
    FillCells<UIRuneBundleItemReward>(*itemRewards, data->itemRewards.size(),
                                      [&](UIRuneBundleItemReward& cell, size_t i) { cell.SetData(*data, i); });
    // Replaces the title that the base class has just set.
    textTitle->SetText(GameLocalize::GetText("shop/" + data->titleKey, true));
}
