// Base of the popups that sell two bundles for a while.
#pragma once
#include "game/core/time/UITimeRemain.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/shop/offers/UIRuneBundleItem.hpp"
#include "game/ui/IBasePanel.hpp"

struct COMPONENT_BASE(BundlePopup, IBasePanel) {
    CHILD(UIRuneBundleItem, flashSale1);
    CHILD(UIRuneBundleItem, flashSale2);
    CHILD(UITimeRemain, timeRemain);

    using Bundle = FlashSaleUserData& (*)(int id);
    BundlePopup(const char* counter, Bundle bundle) : counter(counter), bundle(bundle) {}

    void OnSetData(Hook) override {
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopupNotSave(counter);
        Refresh();
    }

private:
    void Refresh() {
        timeRemain->SetTimeEndIn(bundle(0).GetTimeColdown());
        flashSale1->SetData(bundle(0).GetLocalData(), bundle(0), {this, &BundlePopup::Refresh});
        flashSale2->SetData(bundle(1).GetLocalData(), bundle(1), {this, &BundlePopup::Refresh});
    }

    const char* counter;  // counts how often the popup was shown in this run
    Bundle bundle;        // the player's record of bundle 0 or 1
};
