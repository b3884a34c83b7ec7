// Offers skull tickets for a gacha event: one free bundle a day, and bundles for money.
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/widgets/FillCells.hpp"
#include "game/ui/widgets/UIBaseButtonAds.hpp"

// Shows one row for each rate-up bundle in the shop table, and registers the panel with a test for
// when its events are over. A row without a product id is free: it offers a claim button, then an
// ad button once the claim is used up. Other rows are sold through GameIAP. Refresh redraws a row
// from the saved claim record, and it is also the callback given to the ad button and to a
// purchase.
static EventRateUpUserData& RateUpRecord() { return PlayerSave().EventOnlineRoamingData().GetRateUpOffers(); }

struct COMPONENT(UIEventRateUpItem, Component) {
    CHILD(Label, textTitle);
    CHILD(Label, textProfit);
    CHILD(Label, textLimit);
    CHILD(Label, textQuantity);
    CHILD(Label, textPrice);
    CHILD(Image, icon);
    CHILD(Button, buttonIAP);
    CHILD(Button, buttonFree);
    CHILD(UIBaseButtonAds, buttonAds);
    CHILD(SceneObject, buttonBlack);
    CHILD(UITimeRemain, timeRemainDay);
    CHILD(SceneObject, goNoti);

    void OnCreate(Hook) override {
        buttonIAP->OnClick += {this, &UIEventRateUpItem::Buy};
        buttonFree->OnClick += {this, &UIEventRateUpItem::ClaimFree};
        buttonAds->SetData({this, &UIEventRateUpItem::Refresh});
    }

    void SetData(int index) {
        // Refresh and the button handlers read localData without a null check, so this must run
        // before them.
        localData = BaseData::Instance().ShopData().eventRateUps.at(size_t(index));
        Refresh();
    }

private:
    void Refresh() {
        const EventRateUpData& row = *localData;
        bool canClaim = RateUpRecord().CanClaimBundle(localData->id);
        bool isFree = row.productNameId.empty();
        // Only a used-up daily limit shows the countdown. Other kinds of limit have no time to
        // wait for.
        ShowDayLimit(row.limitType == LimitType::Day && !canClaim);

        // A free row shows exactly one of the free and ad buttons. A paid row keeps its purchase
        // button visible when the limit is reached, but disabled and with buttonBlack shown.
        buttonFree->SetActive(isFree && canClaim);
        buttonAds->SetActive(isFree && !canClaim);
        buttonIAP->SetActive(!isFree);
        buttonIAP->SetInteractable(canClaim);
        buttonBlack->SetActive(!isFree && !canClaim);
        AdsUserData& videos = PlayerSave().AdsRoamingData().GetOrCreateAdsType(TriggerAdsType::GachaSkullBundle);
        // Paid rows never show the mark. A free row keeps it after the claim for as long as an ad
        // can still be shown.
        goNoti->SetActive(isFree && (canClaim || videos.CanShowAds()));

        textProfit->Object().Parent()->SetActive(row.id != 0);
        textProfit->SetText(row.GetProfit());
        textLimit->SetActive(row.limitType != LimitType::None);
        // The row's id is also its index in the claim counts, so a limited row needs an entry
        // there. Rows without a limit are not looked up.
        if (row.limitType != LimitType::None)
            textLimit->SetText(row.GetLimit(RateUpRecord().NumberClaimBundles().at(size_t(row.id))));
        // Only the first reward is named here, while ClaimFree gives the whole list. The check
        // keeps an empty list from being indexed.
        if (!row.itemRewards.empty()) {
            const BaseItem& tickets = *row.itemRewards[0];
            textQuantity->SetText(
                GameLocalize::GetAmount(DataUtility::ChangeColor(std::to_string(tickets.quantity), "EBC965"), tickets.Name()));
            textTitle->SetText(row.Title());
        }
        icon->SetSprite(row.GetIcon());
        textPrice->SetActive(canClaim);
        textPrice->SetText(row.GetTextIAP());
    }

    void ShowDayLimit(bool isUsedUp) {
        timeRemainDay->SetActive(isUsedUp);
        if (isUsedUp) timeRemainDay->SetTimeRefreshIn();
    }

    void Buy() { GameIAP::Instance().Purchase(*localData, {this, &UIEventRateUpItem::Refresh}); }

    void ClaimFree() {
        // Asks the record again at the moment of the tap, because the button shows the state of
        // the last Refresh.
        if (!RateUpRecord().CanClaimBundle(localData->id)) return;
        DataUtility::AddData(localData->itemRewards, "event_rate_up_free", true, true);
        // Recorded before Refresh, so that the redraw finds the claim used and changes to the ad
        // button.
        RateUpRecord().ClaimBundle(localData->id);
        Refresh();
    }

    std::shared_ptr<EventRateUpData> localData;
};

static bool AreRateUpsOver() {
    // One running event is enough to keep the panel open. With an empty list of types, all_of is
    // true and the panel counts as over.
    return std::ranges::all_of(ConfigConstants::Instance().EventOnlineTypes, [](EventOnlineType type) {
        return PlayerSave().EventOnlineRoamingData().GetEventData(type)->IsOver();
    });
}
SCREEN_ENTRY(PanelEventRateUp, .isOver = AreRateUpsOver);

struct COMPONENT(PopupEventRateUp, IBasePanel) {
    CHILD(SceneObject, eventRateUpItems);

    void OnSetData(Hook) override {
        FillCells<UIEventRateUpItem>(*eventRateUpItems, BaseData::Instance().ShopData().eventRateUps.size(),
                                     [](UIEventRateUpItem& row, size_t i) { row.SetData(int(i)); });
        eventRateUpItems->GetInParents<ScrollView>()->SetOffset(0);  // the free offer comes first
    }
};
