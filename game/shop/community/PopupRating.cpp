// Asks for a rating: "yes" opens the store's page, "no" a mail to support. The main menu opens it by
// itself only once: it then passes a payload, which makes the popup record that it was shown.
#include "engine/services/Device.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/GameAnalytics.hpp"
#include "game/core/platform/GameRemoteConfig.hpp"
#include "game/core/text/GameLocalize.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/ScreenEntry.hpp"

static bool HasStorePage(bool) { return GameSetup::Instance()->hasStorePage; }
SCREEN_ENTRY(PopupRating, .isOpen = HasStorePage);

struct COMPONENT(PopupRating, IBasePanel) {
    CHILD(Label, textRating);
    CHILD(Button, buttonOK);
    CHILD(Button, buttonNo);
    CHILD(Button, buttonYes);
    CHILD(SceneObject, yesNoGo);

    // OK and "yes" do the same; OnEnable decides whether the player sees OK alone or the pair of
    // answers.
    void OnCreate(Hook) override {
        buttonOK->OnClick += {this, &PopupRating::Rate5Star};
        buttonYes->OnClick += {this, &PopupRating::Rate5Star};
        buttonNo->OnClick += {this, &PopupRating::RateNo};
    }

    void OnEnable(Hook) override {
        // Without a remote value the fallback is false, which shows OK alone.
        bool asksYesOrNo = GameRemoteConfig::Instance().GetValue("show_rating_yesno", false);
        yesNoGo->SetActive(asksYesOrNo);
        buttonOK->SetActive(!asksYesOrNo);
        // Hidden anew each time the popup is enabled, and brought back after the delay, so the
        // player cannot dismiss the question at once.
        buttonClose->SetActive(false);
        Delay(2, {*buttonClose, [](Button& close) { close.SetActive(true); }});
    }

protected:
    void TakeData(const std::any& payload) override {
        textRating->SetText(GameLocalize::GetTextFormat("common/require_rating", {Device::productName}));
        // Openings without a payload need just the text; returning here keeps them out of both the
        // analytics event and the saved count.
        if (!payload.has_value()) return;
        GameAnalytics::EventShowRating();
        PlayerSave().AnalyticsRoamingData().AddNumberShowPopup("popuprating", true);
    }

private:
    // The callback captures nothing, so it does not depend on the popup still existing when it
    // runs.
    void Rate5Star() {
        Close(false, [] {
            GameAnalytics::EventShowRate5Star();
            Device::OpenLink(GameSetup::Instance()->StoreLink());
        });
    }

    // Unlike the other answer, this one sends no analytics event here.
    void RateNo() {
        Close(false, [] { GameSetup::Instance()->OpenEmailSupport(); });
    }
};
