/*
 * Runs ads on the local video service and checks what the caller gets back: one answer for each
 * request, and a key focus that returns to its place. The callbacks append the names of their
 * results to a string, so one comparison covers both the number and the order of the answers. How
 * a video ends is chosen through video.end, which is set back to Rewarded after use because the
 * service is shared.
 */
#include "engine/app/WindowInput.hpp"
#include "engine/services/local/LocalVideo.hpp"
#include "engine/ui/Focus.hpp"
#include "game/shop/ads/AdsManager.hpp"
#include "tests/support/Menu.hpp"

TEST_CASE("Each rewarded video is answered once, and the next one is loaded") {
    Menu menu;
    Services::UseLocal(true);
    LocalVideo& video = static_cast<LocalVideo&>(*Services::video);
    static std::string results;
    results.clear();
    auto show = [] { AdsManager::Instance().ShowRewardedAd([](AdsCallbackType result) { results += NameOf(result) + " "; }); };

    show();
    show();  // the ad is refused, since a video is already running
    menu.play.Run(5);
    // The refusal of the second request arrives while the first video is still running, so
    // "Failed" comes before "Finished".
    CHECK(results == "Failed Finished ");

    show();
    menu.play.Run(1);
    menu.play.SavePictures("video_cover");
    CHECK(menu.play.Press("buttonCancel"));
    menu.play.Run(5);
    CHECK(results == "Failed Finished Skipped ");

    video.end = VideoEnd::Failed;
    show();
    menu.play.Run(5);
    video.end = VideoEnd::Rewarded;
    CHECK(results == "Failed Finished Skipped Failed ");
    // A video that failed must not keep the next one from being loaded.
    CHECK(AdsManager::Instance().IsRewardedAdReady());
}

TEST_CASE("Keys go on where they were when a video was closed, or paid") {
    Menu menu;
    Services::UseLocal(true);
    menu.Open(PanelType::PopupCommunity);
    menu.play.Press(Key::Down);
    menu.play.Press(Key::Down);
    Ref<WidgetPart> place = Focus::Get();
    REQUIRE(place);
    REQUIRE(!place->IsMain());  // the focus does not start here, so the checks notice if it gets lost
    // One second leaves the video running so that it can be closed by key, while six seconds let
    // it reach its end and pay.
    auto show = [&](double seconds) {
        AdsManager::Instance().ShowRewardedAd([](AdsCallbackType result) {
            if (result == AdsCallbackType::Finished) MenuManager::Instance()->ShowPanel(PanelType::PopupSetting);
        });
        menu.play.Run(seconds);
    };

    WindowInput::device = InputDevice::Pad;
    for (Key key : {Key::Back, Key::Dash}) {
        show(1);
        menu.play.Press(Key::Confirm);  // pressing "Watch" once more must not close the video
        CHECK(Services::dialog);
        menu.play.Press(key);
        CHECK_FALSE(Services::dialog);
        menu.play.Run(1);
        CHECK(Focus::IsOn(*place));
    }
    WindowInput::device = InputDevice::Touch;
    // The reward opens a popup over the community panel. Once Back has closed it, the focus must
    // return to the place from before the video.
    show(6);
    REQUIRE(Menu::Place() == "PopupSetting");
    menu.play.Press(Key::Back);
    menu.play.Run(1);
    CHECK(Focus::IsOn(*place));
}

TEST_CASE("A closed interstitial counts as finished, and a banner stays until it is hidden") {
    Menu menu;
    LocalVideo& video = static_cast<LocalVideo&>(*Services::video);
    AdsManager& ads = AdsManager::Instance();
    static std::string results;
    results.clear();
    AdsCallback note = [](AdsCallbackType result) { results += NameOf(result) + " "; };
    ads.LoadInterstitialAds();
    menu.play.Run(1);
    video.end = VideoEnd::Closed;
    ads.ShowInterstitial(note);
    menu.play.Run(3);
    video.end = VideoEnd::Rewarded;
    ads.ShowAds(AdsPlacementType::Default, ShowAdsType::Banner, note);  // banners never call back
    CHECK(video.isBannerShown);
    ads.HideAds(AdsPlacementType::Default, ShowAdsType::Banner);
    CHECK_FALSE(video.isBannerShown);
    // The same callback was handed to the banner, so a single entry also shows that the banner
    // stayed silent.
    CHECK(results == "Finished ");
}
