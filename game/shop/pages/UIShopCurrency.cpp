/*
 * Fills the page with one card per pack of the selected currency, and leaves price, purchase and
 * videos to the UIShopItem on each card.
 */
#include "game/shop/pages/UIShopCurrency.hpp"

#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIShopCurrencyItem);
REGISTER(UIShopCurrency);

void UIShopCurrencyItem::SetData(std::shared_ptr<IShop> offer) {
    bg->SetSprite(BaseData::Instance().GetBackgroundShopItem(offer->itemRewards.at(0)->type));
    firstTimeBonus->SetActive(offer->IsFirtExtra());
    // Moved last, since the lines above still read the offer.
    shopItem->SetData(std::move(offer));
}

void UIShopCurrency::SetAndRefreshGroupType(ShopTabType groupType) {
    const ShopTable& shop = BaseData::Instance().ShopData();
    // Gems are the default for any tab that is neither stamina nor coin.
    const Offers<IShop>* packs = &shop.gems;
    if (groupType == ShopTabType::Currency_Stamina) packs = &shop.energys;
    if (groupType == ShopTabType::Currency_Coin) packs = &shop.golds;
    FillCells<UIShopCurrencyItem>(*uiShopItems, packs->size(),
                                  [&](UIShopCurrencyItem& slot, size_t i) { slot.SetData((*packs)[i]); });
}
