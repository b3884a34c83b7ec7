/*
 * Writes an offer's title, extra value and countdown on a button; for a featured pack, these come
 * from its table row and the player's record.
 */
#include "game/shop/offers/UIButtonFlashSale.hpp"

#include "game/config/shop/FlashSaleData.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"

REGISTER(UIButtonFlashSale);

void UIButtonFlashSale::SetData(const std::string& keyName, int profit, int64_t seconds) {
    textName->SetText(GameLocalize::GetText("shop/" + keyName, true));
    if (textProfit) {
        // The parent is switched, so whatever surrounds the number disappears with it.
        textProfit->Object().Parent()->SetActive(profit > 0);
        textProfit->SetText(GameLocalize::Profit(profit));
    }
    timeRemain->SetTimeRemain(seconds, "{0}", TimeRemainFormatType::HHMMSS);
}

void UIButtonFlashSale::SetData(ShopTabType featuredPack) {
    const FeaturedPackUserData& pack = PlayerSave().ShopRoamingData().GetFeaturedPack(featuredPack);
    // Without a row for the pack, the button keeps its contents.
    if (auto row = pack.GetLocalData()) SetData(row->titleKey, row->profit, pack.GetTimeColdown());
}
