/*
 * Tests the application's loop with real SDL events, and the harness with presses on a small
 * layout. In the first test, Probe runs inside the game, sends events and records the reactions in
 * the shared list seen. The length of that list also tells Probe when to go on, so an additional
 * or missing entry upsets the steps after it.
 */
#include "engine/app/Application.hpp"

#include <SDL.h>

#include <chrono>
#include <thread>

#include "engine/app/Harness.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Canvas.hpp"
#include "tests/support/Support.hpp"

static void Send(SDL_Event event) { SDL_PushEvent(&event); }
static void SendKey(SDL_Scancode code, bool isDown) {
    SDL_Event event{.key = {.type = uint32_t(isDown ? SDL_KEYDOWN : SDL_KEYUP)}};
    event.key.keysym.scancode = code;
    Send(event);
}
static void SendWindow(uint8_t kind) {
    SDL_Event event{.window = {.type = SDL_WINDOWEVENT}};
    event.window.event = kind;
    Send(event);
}

static std::vector<std::string> seen;

// Sends window events to a short game, and records what the game notices. Waits for each event, which can take some ticks on a
// busy machine.
struct COMPONENT_BASE(Probe, Component) {
    // Clock::real at the last pause, with which OnResume compares its own time.
    double leftAt = 0;

    void OnEnable(Hook) override {
        Input::OnPointer += {this, &Probe::HandleOnPointer};
        Play();
        Delay(10, {this, &Probe::End});  // ends the test even if an expected event never arrives
    }
    void HandleOnPointer(const PointerEvent& event) {
        seen.push_back(fmt::format("finger {} at {:.0f} {:.0f}", event.pointer, event.position.x, event.position.y));
    }
    Routine Play() {
        SendKey(SDL_SCANCODE_D, true);
        co_await Until([] { return Input::Horizontal() == 1; });
        // The key D is never released by an event, so the loss of focus itself must let go of it.
        SendWindow(SDL_WINDOWEVENT_FOCUS_LOST);
        co_await Until([] { return Input::Horizontal() == 0; });
        SDL_Event touch{.tfinger = {.type = SDL_FINGERDOWN}};
        // SDL's finger 99 must arrive as the game's finger 1. SDL gives positions as shares of the
        // window, counted from the top left. The expected 320 540 fits 1280 by 720 with y counted
        // from the bottom: 0.25 * 1280 and 0.75 * 720.
        touch.tfinger.fingerId = 99;
        touch.tfinger.x = 0.25f;
        touch.tfinger.y = 0.25f;
        Send(touch);
        co_await Until([] { return seen.size() == 3; });
        double stallStart = Clock::real;
        long stallTick = Clock::tick;
        // At 60 ticks a second, the stall is worth 24 ticks. If they are forgotten, the 20 ticks
        // take another 0.33 s, about 0.73 s in all; if they are made up for, the wait ends soon
        // after 0.4 s. The limit of 0.48 s lies between the two.
        std::this_thread::sleep_for(std::chrono::milliseconds(400));
        co_await Until([&] { return Clock::tick >= stallTick + 20; });
        // If the game had made up for all ticks of the stall, these 20 ticks would have been over at once.
        seen.push_back(Clock::real - stallStart > 0.48 ? "forgets the stall" : "hurries");
        SendWindow(SDL_WINDOWEVENT_MINIMIZED);
        SendWindow(SDL_WINDOWEVENT_RESTORED);
        co_await Until([] { return seen.size() == 6; });
        End();
    }
    void OnPause(Hook) override {
        seen.push_back("pause");
        leftAt = Clock::real;
        // Makes the pause long enough to measure. A clock that still showed the time of the pause
        // in OnResume would give a difference near 0, below the limit of 0.09.
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
    void OnResume(Hook) override { seen.push_back(Clock::real - leftAt > 0.09 ? "resume" : "resume in the past"); }
    void End() { Application::Quit(); }
};

TEST_CASE("The window's events reach the game, and its time never jumps") {
    Harness play;
    SceneObject::Make("Probe").Add<Probe>();
    seen.clear();
    Application::Run();
    CHECK(seen ==
          std::vector<std::string>{"pause", "resume", "finger 1 at 320 540", "forgets the stall", "pause", "resume", "pause"});
    CHECK(SceneObject::Root().Children().empty());
}

// ---- the harness

TEST_CASE("A test presses what a player could press") {
    Harness play;
    // Cover spans 80 to 380 from the left and comes last, so it hides Yes at 100 to 300. No,
    // placed from the right, stays free.
    TestFiles files({{"UI/Theme.txt", "{buttons={usual={size=[100 50]}}}"}, {"Test/Screen.txt", R"(Screen + Canvas
  Yes left=100 width=200 height=80 + Button
  No right=100 width=200 height=80 + Button
  Cover left=80 width=300 height=100 + Backdrop
)"}});
    Theme::Reload();
    SceneObject& screen = Templates::Copy(*Templates::Load("Test/Screen"));
    // Static, so that the handlers can count without a capture; hence the reset before use.
    static int clicks;
    clicks = 0;
    for (const char* name : {"Yes", "No"}) screen.Find(name)->Get<Button>()->OnClick += [] { clicks++; };
    play.Run(0.5);  // waits, since a screen that has just appeared ignores presses
    CHECK(play.Press("No"));
    CHECK(clicks == 1);
    {
        ExpectedLog log;
        CHECK(!play.Press("Yes"));
        CHECK(log.Has("'Cover' lies over it"));
        CHECK(!play.Press("Maybe"));
    }
    screen.Find("Cover")->SetActive(false);
    play.Run(0.5);
    CHECK(play.Press("Screen/Yes"));
    CHECK(clicks == 2);
    Theme::Reload();
}
