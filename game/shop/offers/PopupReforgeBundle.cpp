// Two bundles of reforging stones, on sale for a while after reforging unlocks.
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/UIRuneBundleItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

SCREEN_ENTRY(PopupReforgeBundle, .isOver = [] { return PlayerSave().ShopRoamingData().GetReforgeBundle(0).IsOver(); });

struct COMPONENT(PopupReforgeBundle, IBasePanel) {
    CHILD(UIRuneBundleItem, flashSale1);
    CHILD(UIRuneBundleItem, flashSale2);
    CHILD(UITimeRemain, timeRemain);

    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("first_show_reforge_bundle");
        Refresh();
    }

private:
    void Refresh() {
        const Offers<FlashSaleData>& rows = BaseData::Instance().ShopData().flashSaleReforge;
        ShopRoamingData& shop = PlayerSave().ShopRoamingData();
        flashSale1->SetData(rows.at(0), shop.GetReforgeBundle(0), {this, &PopupReforgeBundle::Refresh});
        flashSale2->SetData(rows.at(1), shop.GetReforgeBundle(1), {this, &PopupReforgeBundle::Refresh});
        timeRemain->SetTimeEndIn(shop.GetReforgeBundle(0).GetTimeColdown());
    }
};
