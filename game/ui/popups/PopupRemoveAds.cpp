// The offer to remove ads, after which rewards come without a video, and its button in the main menu.
#include "game/config/BaseData.hpp"
#include "game/config/ConfigConstants.hpp"
#include "game/config/shop/ShopTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/shop/purchases/GameIAP.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"
#include "game/ui/UIUtility.hpp"
#include "game/ui/menu/UIMenuButton.hpp"

// Ties the popup to the RemoveAds feature.
SCREEN_ENTRY(PopupRemoveAds, .feature = UnlockFeatureType::RemoveAds);

struct COMPONENT(PopupRemoveAds, IBasePanel) {
    CHILD(Label, textRemoveAdsDesc);
    CHILD(Button, buttonIAP);

    void OnCreate(Hook) override { buttonIAP->OnClick += {this, &PopupRemoveAds::Buy}; }
    void OnSetData(Hook) override {
        int forever = ConfigConstants::Instance().NumberDayRemoveAds;
        // The constant serves both as the fallback and as the limit for "forever". If it were
        // 1000, a remote value of 30 would show the text with 30 days, while 1000, or no remote
        // value, would show the permanent one.
        int days = GameRemoteConfig::Instance().GetValue("number_day_remote_ads", forever);
        textRemoveAdsDesc->SetText(days < forever ? GameLocalize::RemoveAdsIn(std::to_string(days))
                                                  : GameLocalize::GetTextTab("popup_remove_ads_decs", "ads"));
        // The price comes from the same shop entry that Buy purchases, so the two cannot differ.
        buttonIAP->SetText(BaseData::Instance().ShopData().adsIgnore->GetTextIAP());
    }

private:
    void Buy() {
        // The popup closes only when the purchase calls back. Until then it stays open.
        GameIAP::Instance().Purchase(BaseData::Instance().ShopData().adsIgnore->GetProduct(),
                                     {this, [](PopupRemoveAds& self) { self.Close(); }});
    }
};

// Shown after the player has watched a few videos.
struct COMPONENT(UIButtonRemoveAds, UIMenuButton) {
protected:
    bool IsShown() override {
        const GameRemoteConfig& remote = GameRemoteConfig::Instance();
        int least = remote.GetValue("number_show_remove_ads", ConfigConstants::Instance().NumberShowAds);
        // All five conditions must hold. The remote switch counts as on if it is not set, and
        // players who can already skip ads do not see the offer. With a minimum of 3, the button
        // can appear once the count of ads shown is 3.
        return IsUnlocked() && GameSetup::Time().IsSyncedTime() && remote.GetValue("active_remote_ads", true) &&
            !UIUtility::CanIgnoreAds() && PlayerSave().AnalyticsRoamingData().numberShowAds >= least;
    }
};
