// Lists all rewards of a daily or weekly bundle. Where a reward can be chosen, the player does so here.
#include "game/shop/ads/UIButtonAds.hpp"
#include "game/shop/pages/LimitedBundle.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseItem.hpp"

// Fills one reward cell per reward of the bundle and offers either the store button or the video
// button, depending on isAds. A paid bundle goes from Buy straight to HandleOnTaken, while a free
// one passes through HandleOnWatched, which grants the rewards first. Both ways end by closing the
// popup and posting RefreshPanelShop, so that the shop shows the new state.
struct COMPONENT(UIDailyBundleItem, Component) {
    PART(UIBaseItem, item);  // also shows the name, which depends on the player's choice
};

struct COMPONENT(PopupDailyBundle, PanelWith<std::shared_ptr<EventRateUpData>>) {
    CHILD(Label, textTitle);
    CHILD(Image, icon);
    CHILD(SceneObject, rewards);
    CHILD(Button, buttonIAP);
    CHILD(UIButtonAds, buttonAds);
    CHILD(SceneObject, goClaimed);
    CHILD(UITimeRemain, timeSoldOut);

    void OnCreate(Hook) override { buttonIAP->OnClick += {this, &PopupDailyBundle::Buy}; }

    void OnSetData(Hook) override {
        // Without a row the popup keeps its previous content.
        if (!data) return;
        // LimitedBundle holds nothing but the row, so a temporary one can be made wherever its
        // rules are needed.
        LimitedBundle bundle{data};
        textTitle->SetText(data->Title());
        icon->SetSprite(data->GetIcon());
        FillCells<UIDailyBundleItem>(*rewards, data->itemRewards.size(), [&](UIDailyBundleItem& cell, size_t i) {
            cell.item->SetData(data->itemRewards[i], bundle.ChoiceSource(), 0, int(i));
        });
        buttonIAP->SetActive(!data->isAds);
        // IsSoldOut is false for a free bundle, but its store button is hidden by the line above.
        buttonIAP->SetInteractable(!bundle.IsSoldOut());
        buttonAds->SetActive(data->isAds);
        if (data->isAds) buttonAds->SetData(bundle.CanTake(), bundle.TimeRemain(), "\n(1/1)", {this, &PopupDailyBundle::Watch});
        else buttonIAP->SetText(data->GetTextIAP());
        goClaimed->SetActive(bundle.IsSoldOut());
        if (bundle.IsSoldOut()) timeSoldOut->SetTimeRefreshIn(bundle.TimeRemain(), TimeRemainFormatType::Auto);
    }

private:
    void Buy() { GameIAP::Instance().Purchase(*data, {this, &PopupDailyBundle::HandleOnTaken}); }
    void Watch() { LimitedBundle{data}.WatchVideo({this, &PopupDailyBundle::HandleOnWatched}); }

    void HandleOnWatched() {
        LimitedBundle{data}.GrantFree();
        HandleOnTaken();
    }

    void HandleOnTaken() {
        Close();
        PostEvent(this, EventID::RefreshPanelShop);
    }
};
