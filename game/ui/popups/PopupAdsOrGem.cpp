// Offers one more entry to a game mode, for a video or for gems.
#include "game/core/text/GameLocalize.hpp"
#include "game/items/DataUtility.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/popups/PopupAdsOrGemData.hpp"

// Each button has its own way to a callback of the payload: the video button through ShowAdsReward
// and HandleOnWatched, the gem button through a check of the player's gems. The callback is handed
// to Close and not called here.
struct COMPONENT(PopupAdsOrGem, PanelWith<PopupAdsOrGemData>) {
    CHILD(Label, textDecription);
    CHILD(Button, buttonAds);
    CHILD(Button, buttonGem);

    void OnCreate(Hook) override {
        buttonAds->OnClick += {this, &PopupAdsOrGem::HandleOnAds};
        buttonGem->OnClick += {this, &PopupAdsOrGem::HandleOnGem};
    }
    void OnSetData(Hook) override {
        // Set for each payload, so a silent opening does not mute the next one.
        soundType = data.isSilent ? SoundType::None : SoundType::PopupOpen;
        textDecription->SetText(
            GameLocalize::GetTextFormat("common/popup_ads_gem_decription", {data.numberGem, data.quantityAds}));
        buttonGem->SetText(std::to_string(data.numberGem));
        // With no videos left the button stays visible but cannot be pressed, and gems remain as
        // the other way.
        buttonAds->SetInteractable(data.quantityAds > 0);
    }

private:
    void HandleOnAds() { UIUtility::ShowAdsReward(data.adsPlacementType, {this, &PopupAdsOrGem::HandleOnWatched}); }
    void HandleOnWatched() { Close(false, data.onClickAds); }
    void HandleOnGem() {
        // If the check fails, the popup stays open and the callback does not run.
        if (DataUtility::CanSpentDataShowPopup({data.numberGem, ItemType::Gem})) Close(false, data.onClickGem);
    }
};
