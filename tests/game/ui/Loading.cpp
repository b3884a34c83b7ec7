/*
 * Drives the loading screen through simulated time and input, and checks what it shows and which
 * events it sends. Each case starts its own game, moves time on with World::Run, and taps buttons
 * or pushes keys in between. The first case also reads the screen's events through Told, which
 * empties its record on each call, so every check sees just what came since the one before.
 */
#include "game/ui/PanelLoading.hpp"

#include "engine/app/WindowInput.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "tests/support/StartedGame.hpp"

// Returns what the loading screen has reported since the last call: "covered " and "closes ".
static std::string Told() {
    static std::string told;
    // The listeners belong to one dispatcher. When the instance changes they are registered anew
    // and the old text is dropped; without the comparison every call would add them again and each
    // event would be told several times.
    static Ref<EventDispatcher> bus;
    if (bus != EventDispatcher::Instance()) {
        bus = EventDispatcher::Instance();
        told.clear();
        bus->RegisterListener(EventID::ClosePanelLoading, [](Component*, const std::any&) { told += "closes "; });
        bus->RegisterListener(EventID::FadeInComplete, [](Component*, const std::any&) { told += "covered "; });
    }
    return std::exchange(told, {});
}

TEST_CASE("The first scene waits for a tap; later ones come behind a cover") {
    StartedGame game;
    PanelLoading& loading = *PanelLoading::Instance();
    // This call registers the listeners, so that the "closes " of the first tap below is not
    // missed.
    Told();
    loading.buttonClick->OnTouch({});  // taps are ignored at first
    World::Run(2);
    CHECK(loading.IsLoadingShowing());
    CHECK(loading.patchNote->IsActive());
    loading.patchNote->SetActive(false);
    loading.buttonClick->OnTouch({});
    CHECK(Told() == "closes ");
    CHECK_FALSE(loading.IsLoadingShowing());

    World::Run(1);
    // The wait is still held when the reload begins, so the checks that follow show that loading a
    // scene hides the small loading sign by itself.
    PanelLoading::Wait wait = loading.ShowMiniLoading(5);
    loading.ReloadScene();
    loading.LoadScene("BattleScene");  // ignored, since another load is running
    CHECK_FALSE(loading.miniLoadingGo->IsActive());
    CHECK_FALSE(loading.patchNote->IsActive());
    World::Run(0.2);
    CHECK(Told() == "closes ");
    CHECK(loading.IsLoadingShowing());
    // Half a second after the reload the cover is complete and still visible; at 0.9 seconds it
    // has faded out again.
    World::Run(0.3);
    CHECK(Told() == "covered ");
    CHECK_FALSE(loading.IsLoadingShowing());
    CHECK(loading.imageFade->opacity > 0);
    World::Run(0.4);
    CHECK(loading.imageFade->opacity == 0);
    CHECK(Scenes::Active() == "MenuScene");

    static int loads;
    loads = 0;
    // A forced load does without the cover: neither event is sent, but the callback still runs
    // exactly once.
    loading.LoadSceneForce("MenuScene", [] { loads++; });
    CHECK_FALSE(loading.IsLoadingShowing());
    World::Run(0.5);
    CHECK(loads == 1);
    CHECK(Told() == "");
}

TEST_CASE("Keys close the patch note, reach the languages and start the game") {
    StartedGame game;
    World::Run(2);
    PanelLoading& loading = *PanelLoading::Instance();
    auto type = [](Key key) {
        Input::Push(key, true);
        Input::Push(key, false);
        Input::Dispatch();
        World::Run(0.5);
    };
    type(Key::Confirm);
    CHECK_FALSE(loading.patchNote->IsActive());
    type(Key::Up);
    type(Key::Confirm);
    CHECK(loading.loadingLanguage->IsActive());
    type(Key::Back);
    CHECK_FALSE(loading.loadingLanguage->IsActive());
    type(Key::Confirm);
    CHECK(loading.loadingLanguage->IsActive());
    type(Key::Dash);
    CHECK(loading.loadingLanguage->IsActive());
    // Dash closes the languages only when the device is a pad. The device is a static, so it is
    // set to Touch again before further keys follow.
    WindowInput::device = InputDevice::Pad;
    type(Key::Dash);
    WindowInput::device = InputDevice::Touch;
    CHECK_FALSE(loading.loadingLanguage->IsActive());
    type(Key::Down);
    type(Key::Confirm);
    CHECK_FALSE(loading.IsLoadingShowing());
}

TEST_CASE("Who is sent to a scene that is not there comes to the menu, and is told") {
    StartedGame game;
    World::Run(2);
    {
        ExpectedLog log;
        PanelLoading::Instance()->LoadScene("NoScene");
        World::Run(1);
        CHECK(log.Errors() == 1);
    }
    CHECK(Scenes::Active() == "MenuScene");
    CHECK(MenuManager::Instance()->IsShowing(PanelType::PopupMessage));
}

TEST_CASE("The player waits until all replies have come, but not for ever") {
    StartedGame game;
    World::Run(2);
    PanelLoading& loading = *PanelLoading::Instance();
    loading.patchNote->SetActive(false);
    loading.buttonClick->OnTouch({});
    // With game time stopped, the waits can run out only if they count unscaled time.
    Clock::scale = 0;
    PanelLoading::Wait first = loading.ShowMiniLoading(5);
    World::Run(3);
    PanelLoading::Wait second = loading.ShowMiniLoading(5);
    SUBCASE("replies") {
        first.reset();
        CHECK(loading.IsLoadingShowing());
        second.reset();
        CHECK_FALSE(loading.IsLoadingShowing());
    }
    SUBCASE("a reply after its time-out does not end the other wait") {
        // This is 5.5 seconds after the first wait began, so its 5 seconds are over. The second
        // began at 3 and lasts until 8.
        World::Run(2.5);
        first.reset();
        CHECK(loading.IsLoadingShowing());
    }
    SUBCASE("time") {
        PanelLoading::Wait third = loading.ShowMiniLoading(1);  // a shorter wait must not shorten the others
        // This is 7.5 seconds after the start, so only the second wait is left; it ends at 8,
        // before the next check at 8.5.
        World::Run(4.5);
        CHECK(loading.IsLoadingShowing());
        World::Run(1);
        CHECK_FALSE(loading.IsLoadingShowing());
    }
    Clock::scale = 1;
}
