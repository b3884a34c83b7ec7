/*
 * Lists the daily or weekly bundles, one UIDailyBundle per table row. The row widget leaves title,
 * price and purchase to UIShopItem and adds what a limited bundle needs: the sold-out state, the
 * video button and the notification mark. A paid purchase refills the page through
 * RefreshPanelShop, whereas a watched video refreshes just its own row.
 */
#include "game/shop/pages/UIDailyBundles.hpp"

#include "game/config/BaseData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/ads/UIButtonAds.hpp"
#include "game/shop/pages/LimitedBundle.hpp"
#include "game/shop/pages/UIShopItem.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/widgets/FillCells.hpp"

REGISTER(UIDailyBundles);

struct COMPONENT(UIDailyBundle, Component) {
    PART(UIShopItem, shopItem);  // shows title, reward and price, and handles the purchase
    PART(UIButtonAds, buttonAds);
    CHILD(SceneObject, bgWeekly);
    CHILD(Label, textProfit);
    CHILD(Button, buttonInfo);
    CHILD(SceneObject, goClaimed);
    CHILD(UITimeRemain, timeSoldOut);
    CHILD(SceneObject, notiGo);

    void OnCreate(Hook) override {
        buttonInfo->OnClick +=
            {this, [](UIDailyBundle& self) { MenuManager::Instance()->ShowPanel(PanelType::PopupDailyBundle, self.bundle.row); }};
    }

    void SetData(std::shared_ptr<EventRateUpData> row) {
        // Must be set before Refresh, which dereferences the row without a check.
        bundle.row = std::move(row);
        Refresh();
    }

    void Refresh() {
        const EventRateUpData& row = *bundle.row;
        bgWeekly->SetActive(row.limitType == LimitType::Week);
        // The parent is switched, so that whatever surrounds the label disappears with it when
        // there is no profit to show.
        textProfit->Object().Parent()->SetActive(row.profit != 0);
        textProfit->SetText(row.GetProfit());
        shopItem->SetData(bundle.row);
        // Matters for paid bundles: for a free one, UIShopItem has already hidden this button.
        shopItem->buttonClick->SetInteractable(!bundle.IsSoldOut());
        goClaimed->SetActive(bundle.IsSoldOut());
        if (bundle.IsSoldOut()) timeSoldOut->SetTimeRefreshIn(bundle.TimeRemain(), TimeRemainFormatType::Auto);
        buttonAds->SetActive(row.isAds);
        if (row.isAds) buttonAds->SetData(bundle.CanTake(), bundle.TimeRemain(), "\n(1/1)", {this, &UIDailyBundle::Watch});
        notiGo->SetActive(row.isAds && bundle.CanTake());
    }

private:
    void Watch() { bundle.WatchVideo({this, &UIDailyBundle::HandleOnWatched}); }

    void HandleOnWatched() {
        // WatchVideo grants nothing itself, and CanTake must change before Refresh reads it.
        bundle.GrantFree();
        Refresh();
    }

    LimitedBundle bundle;
};

void UIDailyBundles::SetData(ShopTabType tab) {
    const ShopTable& shop = BaseData::Instance().ShopData();
    // Any tab other than DailyBundle gets the weekly list, so callers must pass one of the two.
    bool isDaily = tab == ShopTabType::DailyBundle;
    const Offers<EventRateUpData>& rows = isDaily ? shop.dailyBundles : shop.weeklyBundles;
    FillCells<UIDailyBundle>(*dailyBundles, rows.size(), [&](UIDailyBundle& cell, size_t i) { cell.SetData(rows[i]); });
    if (isDaily) timeRemain->SetTimeRefreshIn();
    else timeRemain->SetTimeRefreshInWeek();
}
