// Two bundles of runes, on sale for a while after the first rune is drawn.
#include "game/config/BaseData.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/shop/offers/UIRuneBundleItem.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

SCREEN_ENTRY(PopupRuneBundle, .isOver = [] { return PlayerSave().ShopRoamingData().runeBundle.GetBunles(0).IsOver(); });

struct COMPONENT(PopupRuneBundle, IBasePanel) {
    CHILD(UIRuneBundleItem, flashSale1);
    CHILD(UIRuneBundleItem, flashSale2);
    CHILD(UITimeRemain, timeRemain);

    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave("first_show_rune_flash_sale");
        Refresh();
    }

private:
    void Refresh() {
        const Offers<FlashSaleData>& rows = BaseData::Instance().ShopData().flashSaleRunes;
        RuneBundleUserData& record = PlayerSave().ShopRoamingData().runeBundle;
        timeRemain->SetTimeEndIn(record.GetBunles(0).GetTimeColdown());
        flashSale1->SetData(rows.at(0), record.GetBunles(0), {this, &PopupRuneBundle::Refresh});
        flashSale2->SetData(rows.at(1), record.GetBunles(1), {this, &PopupRuneBundle::Refresh});
    }
};
