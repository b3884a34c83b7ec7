/*
 * Shows a one-time offer and sells it for real money. SetData stores the offer, the player's
 * record and a callback, and fills the view from them; a tap on the buy button later works with
 * the same three. The view does not update itself after a purchase, so the callback has to lead to
 * another SetData.
 */
#include "game/shop/offers/UIFlashSaleItem.hpp"

#include "game/core/text/GameLocalize.hpp"
#include "game/items/ItemUse.hpp"
#include "game/shop/offers/UIFlashSaleReward.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIFlashSaleItem);

// A reference that is already set wins; the search by name only fills gaps.
void UIFlashSaleItem::OnSetReference(Hook) {
    if (SceneObject* found = Object().Find("textProfit"); found && !textProfit) textProfit = found->Get<Label>();
    if (SceneObject* found = Object().Find("textLimit"); found && !textLimit) textLimit = found->Get<Label>();
    if (!itemRewads) itemRewads = Object().Find("itemRewads");
}

void UIFlashSaleItem::SetData(std::shared_ptr<FlashSaleData> offer, FlashSaleUserData& state, Action<> onBought) {
    data = std::move(offer);
    // The record must already be owned by a shared_ptr, or shared_from_this throws.
    userData = state.shared_from_this();
    onClick = std::move(onBought);
    textTitle->SetText(data->Title());
    if (textProfit) textProfit->SetText(GameLocalize::Profit(data->profit));
    if (textLimit) textLimit->SetText(GameLocalize::Limit(userData->isBuy ? "0/1" : "1/1"));
    if (itemRewads)
        FillCells<UIFlashSaleReward>(*itemRewads, data->itemRewards.size(), [&](UIFlashSaleReward& cell, size_t i) {
            // This call comes first, because the choice is then read from the cell it fills.
            cell.SetData(data->itemRewards[i], data->productNameId, int(i));
            std::shared_ptr<BaseItem> chosen = cell.item && userData->isBuy ? cell.item->DataSelect() : nullptr;
            if (chosen) cell.SetData(chosen, {}, 0);  // after the purchase, the choice is final
        });
    textIAP->SetText(CanBuyIAP() ? data->GetTextIAP() : "");  // if it cannot be bought, a lock covers the price
    goLockButton->SetActive(!CanBuyIAP());
}

bool UIFlashSaleItem::CanBuyIAP() const {
    if (userData->isBuy) return false;
    // The first hero among the rewards decides: if the player owns it, the whole bundle is locked,
    // whatever else it contains.
    for (const auto& reward : data->itemRewards)
        if (reward->type == ItemType::Hero) return !ItemUse::IsOwned(*reward);
    return true;
}

void UIFlashSaleItem::HandleOnClickBuy() {
    // A tap before SetData has no offer to sell and does nothing.
    if (!data || !data->GetProduct() || !data->CanBuyAndShowNotiIAP(data->productNameId)) return;
    if (userData->isBuy) return NotificationManager::Instance()->BoughtPackage();
    GameIAP::Instance().Purchase(*data, {this, [](UIFlashSaleItem& self) { self.onClick(); }});
}
