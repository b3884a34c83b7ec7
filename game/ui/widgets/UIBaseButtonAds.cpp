/*
 * Lets the player watch a video for a reward and shows how many are left. Watch starts the video,
 * HandleOnWatched counts it and then runs the caller's action. The numbers come from the player's
 * record for triggerAdsType, so Refresh has to run again whenever that record or the type changes.
 */
#include "game/ui/widgets/UIBaseButtonAds.hpp"

#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/AdsTable.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/shop/AdsRoamingData.hpp"
#include "game/ui/UIUtility.hpp"

REGISTER(UIBaseButtonAds);

static AdsRoamingData& Record() { return PlayerSave().AdsRoamingData(); }

void UIBaseButtonAds::OnSetReference(Hook) {
    // Searches only for what the layout has not set. Either may still be missing afterwards, hence
    // the checks in Refresh.
    if (!blackButtonAds) blackButtonAds = Object().Find("blackButtonAds");
    if (!timeRemain) timeRemain = Object().GetInChildren<UITimeRemain>();
}

void UIBaseButtonAds::OnCreate(Hook) { Get<Button>()->OnClick += {this, &UIBaseButtonAds::Watch}; }
void UIBaseButtonAds::OnEnable(Hook) { Refresh(); }

void UIBaseButtonAds::SetData(TriggerAdsType type, Action<> complete) {
    triggerAdsType = type;
    onWatchAdsComplete = std::move(complete);
    Refresh();
}

void UIBaseButtonAds::Refresh() {
    AdsUserData& place = Record().GetOrCreateAdsType(triggerAdsType);
    int limit = place.LocalData() ? place.LocalData()->numberLimitPerDay : 0;
    // A limit of MaxLimitAds or more is shown without a count. Below it, 3 videos left of 5 give
    // "(3/5)" after the caption.
    bool isCounted = limit < ConfigConstants::Instance().MaxLimitAds;
    std::string count = fmt::format("{}({}/{})", IsLenght ? " " : "\n", place.GetNumberCanShowAds(), limit);
    Get<Button>()->SetText(GameLocalize::WatchAds(isCounted ? count : ""));
    if (blackButtonAds) blackButtonAds->SetActive(!place.CanShowAds());
    if (timeRemain && place.LocalData())
        timeRemain->SetTimeRemain(place.LocalData()->GetTimeRemain(), TimeRemainFormatType::Auto, true);
    Get<Button>()->SetInteractable(place.CanShowAds());
}

void UIBaseButtonAds::Watch() {
    // The record may have changed since the button was last drawn, so it is checked again and a
    // stale button is redrawn instead.
    if (!Record().GetOrCreateAdsType(triggerAdsType).CanShowAds()) return Refresh();
    UIUtility::ShowAdsReward(DataUtility::GetAdsPlacementType(triggerAdsType), {this, &UIBaseButtonAds::HandleOnWatched});
}
void UIBaseButtonAds::HandleOnWatched() {
    // Counted first, so that Refresh and the caller's action both see the new number.
    Record().GetOrCreateAdsType(triggerAdsType).ShowAds();
    Refresh();
    onWatchAdsComplete();
}
