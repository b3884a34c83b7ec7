/*
 * Offers something for a video: the ads button gets the placement and reports back to
 * HandleOnWatched, which closes the popup before it runs the caller's callback.
 */
#include "game/ui/IBasePanel.hpp"
#include "game/ui/popups/PopupWatchAdsData.hpp"
#include "game/ui/widgets/UIBaseButtonAds.hpp"

struct COMPONENT(PopupWatchAds, PanelWith<PopupWatchAdsData>) {
    CHILD(Label, textTitle);
    CHILD(Label, textDecription);
    CHILD(UIBaseButtonAds, buttonAds);

    void OnSetData(Hook) override {
        textTitle->SetText(data.title);
        textDecription->SetText(data.decription);
        buttonAds->SetData(data.triggerAdsType, {this, &PopupWatchAds::HandleOnWatched});
    }
    void HandleOnWatched() {
        Close();
        data.onClickAds();
    }
};
