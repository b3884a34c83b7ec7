/*
 * Shows an offer with its icon, reward and price, and adds a second way to obtain it: watching a
 * video. The number of videos left is kept in the save per currency, not per offer. Watch plays a
 * video, HandleOnWatched books it on that counter, and Refresh then shows what is left.
 */
#include "game/shop/pages/UIShopItem.hpp"

#include <fmt/format.h>

#include "game/config/shop/AdsTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/shop/ads/AdsPlacementType.hpp"
#include "game/ui/UIUtility.hpp"

REGISTER(UIShopItem);

void UIShopItem::OnEnable(Hook) {
    // The counter may have changed while the widget was hidden. Before SetData there is no offer
    // to read.
    if (localData) RefreshAds();
}

AdsUserData& UIShopItem::AdCounter() const {
    // Also the counter for rewards that are neither gems nor stamina.
    TriggerAdsType counter = TriggerAdsType::ShopGold;
    if (RewardType() == ItemType::Gem) counter = TriggerAdsType::ShopGem;
    if (RewardType() == ItemType::Stamina) counter = TriggerAdsType::ShopStamina;
    return PlayerSave().AdsRoamingData().GetOrCreateAdsType(counter);
}

std::string UIShopItem::GetAnalytic() const {
    switch (RewardType()) {
        case ItemType::Gem: return "shop_buy_gem";
        case ItemType::Coin: return "shop_buy_coin";
        case ItemType::Stamina: return "shop_buy_stamina";
        default: return {};
    }
}

void UIShopItem::Refresh() {
    UIBasePack::Refresh();
    if (!localData) return;
    const IShop& offer = *localData;
    imageIcon->SetSprite(offer.GetIcon());
    textName->SetText(offer.Title());
    // A quantity of 12000 becomes "12,000", followed by the text for the extra amount.
    std::string quantity = fmt::format("{}{}", fmt::group_digits(offer.itemRewards.at(0)->quantity), offer.GetExtra());
    textReward->SetText(
        GameLocalize::GetAmount(DataUtility::ChangeColor(quantity, "40BB4A"), GameLocalize::GetCurrency(RewardType())));

    bool costsMoney = !offer.ProductID().empty();
    if (costsMoney) textSpent->SetText(offer.GetTextIAP());
    else if (!offer.isAds && !offer.itemSpents.empty()) textSpent->SetText(std::to_string(offer.itemSpents[0]->quantity));
    iconSpent->SetActive(!costsMoney);
    RefreshAds();
}

void UIShopItem::RefreshAds() {
    // Callers must make sure that localData is set.
    bool isAds = localData->isAds;
    AdsUserData& counter = AdCounter();
    buttonClick->SetActive(!isAds);
    buttonAds->SetActive(isAds);
    blackButtonAds->SetActive(isAds && !counter.CanShowAds());
    if (notiGo) notiGo->SetActive(isAds && counter.CanShowAds());
    if (!isAds) return;
    // Without a table entry the limit counts as 0. With 2 of 5 videos left, the button's second
    // line reads "(2/5)".
    int limit = counter.LocalData() ? counter.LocalData()->numberLimitPerDay : 0;
    buttonAds->SetText(GameLocalize::WatchAds(fmt::format("\n({}/{})", counter.GetNumberCanShowAds(), limit)));
    if (!counter.CanShowAds()) timeRemain->SetTimeRefreshIn();
}

void UIShopItem::Watch() {
    // Tests the counter at the click, since it may have run out after the last refresh.
    if (localData->isAds && AdCounter().CanShowAds())
        UIUtility::ShowAdsReward(AdsPlacementType::ShopGem, {this, &UIShopItem::HandleOnWatched});
}

void UIShopItem::HandleOnWatched() {
    AdCounter().ShowAds();  // grants the reward from the table of videos, not that of the offer
    Refresh();
}
