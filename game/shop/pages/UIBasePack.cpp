#include "game/shop/pages/UIBasePack.hpp"

#include "game/core/events/EventDispatcher.hpp"
#include "game/items/DataUtility.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/MenuManager.hpp"

REGISTER(UIBasePack);

void UIBasePack::SetData(std::shared_ptr<IShop> offer) {
    localData = std::move(offer);
    Refresh();
}

void UIBasePack::Refresh() {
    if (textPrice && localData && !localData->ProductID().empty()) textPrice->SetText(localData->GetTextIAP());
}

void UIBasePack::BuyPack(Action<> onComplete) {
    if (!localData) return;
    // An offer without a product name costs game currencies. ProductID is no test for this: it is also empty for a product
    // that the catalogue lacks.
    if (localData->productNameId.empty())
        MenuManager::Instance()->ShowPopupBuyItem({this, &UIBasePack::PayAndGrant, localData, onComplete});
    else GameIAP::Instance().Purchase(*localData, {this, &UIBasePack::HandleBought, onComplete});
}

void UIBasePack::PayAndGrant(std::shared_ptr<IShop> offer, Action<> onComplete) {
    if (offer->itemSpents.empty() || !DataUtility::CanSpentDataShowPopup(*offer->itemSpents[0], true)) return;
    DataUtility::AddSpentData(offer->itemSpents, GetAnalytic(), true);
    DataUtility::AddData(offer->itemRewards, GetAnalytic(), true, true);
    HandleBought(std::move(onComplete));
}

void UIBasePack::HandleBought(Action<> onComplete) {
    onComplete();
    PostEvent(this, EventID::RefreshPanelShop);
}
