/*
 * Plays fingers, mouse, keys and pad against buttons, tabs, text fields, sliders, sticks and
 * pages, and checks what they tell and where the focus of the keys goes. Each case builds a screen
 * from an indented description, sends input to it, and compares the words that listeners have
 * written into the shared string `heard`. Take returns these words and empties the string, so a
 * check sees just what has happened since the last Take. The World::Run calls between presses
 * belong to the tests, as many rules depend on how long ago a press or the opening of a screen
 * was. Cases that change WindowInput::device put the old device back.
 */
#include <cmath>

#include "engine/app/WindowInput.hpp"
#include "engine/ui/Bar.hpp"
#include "engine/ui/DropDown.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/FocusTargets.hpp"
#include "engine/ui/Joystick.hpp"
#include "engine/ui/PageView.hpp"
#include "engine/ui/Tabs.hpp"
#include "engine/ui/TextField.hpp"
#include "engine/ui/Toggle.hpp"
#include "tests/engine/ui/TestScreen.hpp"

namespace {
// Lives as long as the program and not just for one case, which is why some cases call Take
// without a check, to drop words that nobody compares.
std::string& heard = AddNotes();
// Turns events into words. As a component it can be the target of an event's binding, and since
// each word ends with a space, the order of several events reads as one string, such as "down up
// click ".
struct COMPONENT_BASE(Listener, Component) {
    void Say(std::string word) { heard += word + " "; }
    void SayNumber(int number) { heard += std::to_string(number) + " "; }
    void SayText(const std::string& text) { heard += text + " "; }
    void Shout(TextField& field, const std::string& text) { field.SetValue(text + "!"); }
};
// The exchange leaves an empty string behind, so a second call right after the first returns
// nothing.
std::string Take() { return std::exchange(heard, {}); }

// Binds all three events of a button, with the name ahead of each word to tell buttons apart:
// "Adown Aup Aclick ". The listener sits on the button's own object and goes with it. A second
// call for the same button would double its words.
Listener& Listen(Button& button, const std::string& name = "") {
    Listener& listener = button.Object().Add<Listener>();
    button.OnPress += {listener, &Listener::Say, name + "down"};
    button.OnRelease += {listener, &Listener::Say, name + "up"};
    button.OnClick += {listener, &Listener::Say, name + "click"};
    return listener;
}
}  // namespace

TEST_CASE("Fingers, the mouse, keys and pad press the same buttons") {
    TestScreen screen(R"(Screen + Canvas
  A left=100 width=100 height=50 + Button
  B right=100 width=100 height=50 + Button interactable=false
  C left=100 bottom=0 width=100 height=50 + Button style=main
  Dim active=false + Backdrop
    D width=100 height=50 + Button)");
    for (const char* name : {"A", "B", "C", "D"}) Listen(screen.Get<Button>(name), name);

    screen.Tap("A");
    CHECK(Take() == "Adown Aup Aclick ");
    screen.Tap("B");
    CHECK_MESSAGE(Take() == "Bdown Bup ", "one that is not interactable still tells of the finger");
    // A is 100 wide, so 300 to the right of its middle lies far outside. The release is told, but
    // there is no click.
    TestScreen::Swipe(screen.Middle("A"), {300, 0});
    CHECK_MESSAGE(Take() == "Adown Aup ", "let go elsewhere");
    // Two fingers with numbers of their own hold two buttons at once. Each release must find the
    // button that its own finger pressed, whatever the other finger does in between.
    TestScreen::Touch(PointerEvent::Press, screen.Middle("A"), 1);
    TestScreen::Touch(PointerEvent::Press, screen.Middle("C"), 2);
    TestScreen::Touch(PointerEvent::Release, screen.Middle("A"), 1);
    TestScreen::Touch(PointerEvent::Release, screen.Middle("C"), 2);
    CHECK(Take() == "Adown Cdown Aup Aclick Cup Cclick ");

    TestScreen::Type(Key::Down);
    TestScreen::Type(Key::Down);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "Cdown Cup Cclick ");
    TestScreen::Type(Key::Up);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "Adown Aup Aclick ");

    screen.Tap("C");
    TestScreen::Type(Key::Up);
    TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take() == "Cdown Cup Cclick Adown Aup Aclick ", "arrows go on from what was touched");
    screen.Tap("A");
    TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take() == "Adown Aup Aclick ", "the key may be meant for A, so it first shows the main button");
    // Without this pause the next press would still count as part of the same quick series and
    // press nothing.
    World::Run(0.5);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "Cdown Cup Cclick ");

    screen.object->Find("Dim")->SetActive(true);
    screen.Tap("A");
    CHECK_MESSAGE(Take() == "", "what lies behind a backdrop is out of reach");
    TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take() == "", "for keys, too");
    TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take() == "", "who hammers on a key has not chosen yet");
    World::Run(0.5);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "Ddown Dup Dclick ");
    screen.object->Find("Dim")->SetActive(false);
    // Eight presses, 0.2 seconds apart, fill 1.6 seconds and are all ignored. The ten that follow
    // carry the same series on for another 2 seconds, and somewhere in these one gets through to
    // C.
    for (int press = 0; press < 8; press++, World::Run(0.2)) TestScreen::Type(Key::Confirm);
    CHECK(Take() == "");
    for (int press = 0; press < 10; press++, World::Run(0.2)) TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take().starts_with("Cdown Cup Cclick "), "who hammers on for long means it");
    screen.object->Find("Dim")->SetActive(true);
    World::Run(0.4);

    // The key and two fingers now hold D together, so it tells of three presses before the first
    // release.
    Input::Push(Key::Confirm, true);
    Input::Dispatch();
    for (int finger : {1, 2}) TestScreen::Touch(PointerEvent::Press, screen.Middle("D"), finger);
    CHECK(Take() == "Ddown Ddown Ddown ");
    // Bound after Listen's words, so "Dclick" is still heard before the button is blocked. The
    // second finger and the key then bring only "Dup", and the tap after them finds the button
    // closed altogether.
    screen.Get<Button>("D").OnClick += {screen.Get<Widget>("D"), [](Widget& self) { self.blocked = true; }};
    for (int finger : {1, 2}) TestScreen::Touch(PointerEvent::Release, screen.Middle("D"), finger);
    Input::Push(Key::Confirm, false);
    Input::Dispatch();
    CHECK_MESSAGE(Take() == "Dup Dclick Dup Dup ", "what has answered one finger is closed to all others");
    screen.Tap("D");
    CHECK(Take() == "");
}

TEST_CASE("What opens by itself takes no press that meant what was there before") {
    // Presses fall at first + n * every. "impatient" presses at 0.1, 0.45, 0.8 and so on, and the
    // one that counts is 0.1 + 9 * 0.35 = 3.25. "jumps on from before" starts at -0.3, and its
    // press at -0.3 + 3 * 0.6 = 1.5 counts.
    struct {
        const char* name;
        // In seconds: time of the first press, interval between presses, their length, and time of the press that must count
        // (0: none).
        double first, every, held, answered;
    } cases[] = {
        {"looks, then presses", 0.6, 20, 0.1, 0.6},    {"too soon, then again", 0.2, 0.7, 0.1, 0.9},
        {"impatient", 0.1, 0.35, 0.1, 3.25},           {"hammers on from before", -0.9, 0.21, 0.1, 3.3},
        {"jumps on from before", -0.3, 0.6, 0.1, 1.5}, {"holds on from before", -0.9, 20, 11, 0},
    };
    for (InputDevice device : {InputDevice::Touch, InputDevice::Keyboard, InputDevice::Pad})
        for (const auto& each : cases) {
            CAPTURE(device);
            CAPTURE(each.name);
            TestScreen screen(R"(Screen + Canvas
  News active=false + Backdrop
    A width=100 height=50 + Button style=main)");
            Listen(screen.Get<Button>("News/A"));
            SceneObject& news = *screen.object->Find("News");
            double answered = 0;
            bool wasDown = false;
            // Ticks below 0 play before the popup opens, so a press with a negative `first` is
            // already under way when it appears.
            for (int tick = -60; tick < 660; tick++) {
                // The added millisecond makes up for rounding: a tick that falls exactly on the
                // start of a press would otherwise now and then count as just before it.
                double now = tick * Clock::tickLength, since = now - each.first + 0.001;
                if (tick == 0) news.SetActive(true);
                bool isDown = since > 0 && std::fmod(since, each.every) < each.held;
                // Input is pushed only on the ticks where the state changes, as a real device
                // tells of a press and a release and not of the time between them.
                if (std::exchange(wasDown, isDown) != isDown) {
                    // The pad's button for dashing means Back on a screen. It closes nothing here.
                    if (device == InputDevice::Pad && tick >= 0) Aim::IsMeantFor(&screen.Get<Canvas>("Screen"), Key::Back);
                    if (device != InputDevice::Touch) Input::Push(Key::Confirm, isDown);
                    else Input::Push({isDown ? PointerEvent::Press : PointerEvent::Release, 1, screen.Middle("News/A")});
                    if (device == InputDevice::Pad) Input::Push(Key::Jump, isDown);  // the same button jumps in a fight
                }
                Input::Dispatch();
                World::Run(Clock::tickLength);
                // A click comes with the release, so the length of the press is taken off to get
                // its start: released at 0.7 after 0.1 seconds means 0.6. Take stands first in the
                // condition so that it runs on every tick, even after the answer is found.
                if (Take().find("click") != std::string::npos && answered == 0) answered = now - each.held;
            }
            CHECK(std::abs(answered - each.answered) < 0.05);
            // Lets go of what may still be held and drops the words this brings, so that the next
            // round starts with nothing pressed. The second that runs after it keeps the rounds
            // apart.
            Input::Release();
            Input::Dispatch();
            Take();
            screen.object->SetActive(false);
            World::Run(1.1);
        }
}

TEST_CASE("What the player has opened answers at once, but not the press that has opened it") {
    TestScreen screen(R"(Screen + Canvas
  Open width=100 height=50 + Button
  News active=false + Backdrop
    Same width=100 height=50 + Button
    Other right=0 width=100 height=50 + Button
  Later active=false + Backdrop
    OK left=0 width=100 height=50 + Button)");
    for (const char* name : {"Open", "News/Same", "News/Other", "Later/OK"}) Listen(screen.Get<Button>(name));
    SceneObject &news = *screen.object->Find("News"), &later = *screen.object->Find("Later");
    screen.Get<Button>("Open").OnClick += {news, [](SceneObject& self) { self.SetActive(true); }};
    screen.Get<Button>("News/Other").OnClick += {news, [](SceneObject& self) { self.SetActive(false); }};
    // Taps and tells whether the whole press got through. Each call is itself a press that the
    // following ones are judged by, so the order of the checks below matters.
    auto answers = [&](const char* name) {
        screen.Tap(name);
        return Take() == "down up click ";
    };
    CHECK(answers("Open"));
    // Same lies exactly where Open was tapped, so this tap may be the second half of a double tap.
    // Other lies elsewhere and must be meant, so it answers at once.
    CHECK_FALSE(answers("News/Same"));
    CHECK(answers("News/Other"));
    // Just 0.1 seconds after the answer to News, the next popup still counts as its consequence.
    // After the full second further down it no longer does.
    World::Run(0.1);
    later.SetActive(true);
    CHECK_MESSAGE(answers("Later/OK"), "it follows on his answer");
    later.SetActive(false);
    World::Run(1);
    later.SetActive(true);
    CHECK_FALSE_MESSAGE(answers("Later/OK"), "it opened by itself");
    World::Run(1);
    CHECK(answers("Later/OK"));
    later.SetActive(false);
    Aim::Interrupt();
    later.SetActive(true);
    CHECK_FALSE_MESSAGE(answers("Later/OK"), "it follows on his answer, but he has not asked for it");
    later.SetActive(false);
    World::Run(1);
    news.SetActive(true);
    CHECK_FALSE(answers("News/Same"));
    later.SetActive(true);
    CHECK_FALSE_MESSAGE(answers("Later/OK"), "the press before it was ignored, so it was no answer");
}

TEST_CASE("After a fight with keys, a click counts soon, and before that the button does not even look pressed") {
    TestScreen screen(R"(Screen + Canvas
  News active=false + Backdrop
    OK width=100 height=50 + Button)");
    Listen(screen.Get<Button>("News/OK"));
    // A key used for fighting shortly before the popup opens means that the player was busy with
    // something else.
    TestScreen::Type(Key::Jump);
    screen.object->Find("News")->SetActive(true);
    World::Run(0.1);
    screen.Tap("News/OK");
    // Not even "down" is heard: an ignored press must not look as if it had worked.
    CHECK(Take() == "");
    World::Run(0.5);
    screen.Tap("News/OK");
    CHECK(Take() == "down up click ");
}

TEST_CASE("A double tap starts something only once, but steps twice") {
    TestScreen screen(R"(Screen + Canvas
  Buy left=100 width=100 height=50 + Button style=pay text=Buy
  Next active=false left=100 width=100 height=50 + Button style=pay text=Next
  Sell left=100 bottom=0 width=100 height=50 + Button style=pay text=Sell
  More right=100 width=100 height=50 + Button)");
    for (const char* name : {"Buy", "More"}) {
        Listen(screen.Get<Button>(name));
        for (int tap = 0; tap < 2; tap++) screen.Tap(name);
    }
    // Two taps on Buy, with its style "pay", make one click, while two taps on More, which has no
    // style, make two. That gives three in all.
    CHECK(Take() == "down up click down up click down up click ");
    World::Run(0.5);
    screen.Tap("Buy");
    CHECK(Take() == "down up click ");
    // A button that has appeared in place of the tapped one ignores the next tap, too.
    screen.Get<Button>("Buy").SetActive(false);
    screen.Get<Button>("Next").SetActive(true);
    Listen(screen.Get<Button>("Next"));
    screen.Tap("Next");
    CHECK(Take() == "");
    World::Run(0.5);
    // The focus is given up first, so the keys that follow begin anew on what the screen shows now
    // and not where the taps have left it.
    Focus::Leave();
    TestScreen::Type(Key::Down);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "down up click ");
    Listen(screen.Get<Button>("Sell"));
    TestScreen::Type(Key::Down);
    TestScreen::Type(Key::Confirm);
    CHECK_MESSAGE(Take() == "down up click ", "keys may be quick when they have gone elsewhere");
}

TEST_CASE("A finger that has gone too far presses nothing, and small targets answer beside their edge") {
    TestScreen screen(R"(Screen + Canvas
  Behind + Backdrop
  Wide top=0 width=600 height=100 + Button
  Small width=40 height=40 + Button
  Next left=665 width=100 height=40 + Button)");
    for (const char* name : {"Wide", "Small", "Next"}) Listen(screen.Get<Button>(name), name);
    TestScreen::Swipe(screen.Middle("Wide"), {30, 0});
    CHECK(Take() == "Widedown Wideup Wideclick ");
    // 60 is too far although it still lies well inside the button, whose edge is 300 from its
    // middle. It is the distance that counts here, not leaving the area.
    TestScreen::Swipe(screen.Middle("Wide"), {60, 0});
    CHECK(Take() == "Widedown Wideup ");

    Vector2 small = screen.Middle("Small");
    // Small reaches 20 to each side of its middle. A tap at 30 is 10 beside the edge and still
    // counts; at 34 it is 14 beside it and goes to the backdrop, which tells nothing.
    TestScreen::Tap(small - Vector2(30, 0));
    CHECK(Take() == "Smalldown Smallup Smallclick ");
    TestScreen::Tap(small - Vector2(34, 0));
    CHECK(Take() == "");
    // This is just 6 beyond Small's edge, nearer than the tap that has worked above, yet Next
    // stands so close that it gets the press.
    TestScreen::Tap(small + Vector2(26, 0));
    CHECK(Take() == "Nextdown Nextup Nextclick ");
}

TEST_CASE("A raised canvas is touched before its neighbours, and a listener may end the button") {
    // A and B have the same size and place. B comes later in the description, so it is the order
    // of A's canvas that puts A in front.
    TestScreen screen("Screen + Canvas\n  A width=100 height=50 + Canvas order=3 + Button\n  B width=100 height=50 + Button");
    Listener& listener = Listen(screen.Get<Button>("A"), "A");
    Listen(screen.Get<Button>("B"), "B");
    // The button is destroyed while it is still telling of its press. Its release must then go
    // nowhere, so neither "Aup" nor a click may follow, and the next tap reaches B underneath.
    screen.Get<Button>("A").OnPress += {listener, [](Listener& self) { self.Object().Destroy(); }};
    Vector2 at = screen.Middle("B");
    TestScreen::Tap(at);
    CHECK(Take() == "Adown ");
    World::Run(0.5);
    TestScreen::Tap(at);
    CHECK(Take() == "Bdown Bup Bclick ");
}

TEST_CASE("Tabs choose one button and show its mark") {
    TestScreen screen(
        "Screen + Canvas\n  T + Tabs + Row\n    A width=50 + Button\n      Mark\n    B width=50 + Button\n      Mark");
    Tabs& tabs = screen.Get<Tabs>("T");
    tabs.OnChange += {tabs.Object().Add<Listener>(), &Listener::SayNumber};
    // The first tab is chosen from the start, before anything was pressed.
    CHECK(screen.object->Find("T/A/Mark")->IsActive());
    screen.Tap("B");
    // Tapping the chosen tab again changes nothing, so the number 1 is told once. Tabs are counted
    // from 0.
    screen.Tap("B");
    CHECK(Take() == "1 ");
    CHECK_FALSE(screen.object->Find("T/A/Mark")->IsActive());
    CHECK(screen.object->Find("T/B/Mark")->IsActive());
}

TEST_CASE("Shoulder buttons turn tabs in groups, and from a tab the page comes before the wallet") {
    TestScreen screen(R"(Screen + Canvas
  Groups left=0 top=60 width=100 + Column + TabGroups
    A + Button style=tab
    B + Column
      Head + Button style=tab
      First + Button style=tab
      Second + Button style=tab
    C + Button style=tab
  Wallet aside=true right=0 top=0 + Button
  Buy left=400 bottom=0 + Button)");
    Listener& listener = screen.object->Add<Listener>();
    for (const char* name : {"A", "B/Head", "B/First", "B/Second", "C"})
        screen.Get<Button>(fmt::format("Groups/{}", name)).OnClick += {listener, &Listener::Say, std::string(name)};
    // Both the head of the group and a tab inside it are chosen. The tab inside is the one that
    // stands for the page, as the next check shows.
    screen.Get<Button>("Groups/B/Head").SetChosen(true);
    screen.Get<Button>("Groups/B/First").SetChosen(true);
    CHECK(FocusTargets::FirstOn(screen.Get<Canvas>("Screen")) == &screen.Get<Button>("Groups/B/First"));
    Focus::Set(screen.Get<Button>("Groups/A"));
    // Turning counts from the chosen tab and not from the focus, which has just been set on A:
    // after B/First comes B/Second.
    Focus::HandleKey(Key::NextTab, true);
    CHECK(Take() == "B/Second ");
    // No listener here changes which tab is chosen, so this counts from B/First again. It passes
    // over B/Head, which only opens the group it belongs to, and arrives at A.
    Focus::HandleKey(Key::PreviousTab, true);
    CHECK(Take() == "A ");
    CHECK(Focus::IsOn(screen.Get<Button>("Groups/A")));
    // Wallet stands aside, so Right leads from the tab to Buy, which belongs to the page.
    Focus::HandleKey(Key::Right, true);
    CHECK(Focus::IsOn(screen.Get<Button>("Buy")));
}

TEST_CASE("Turned backwards, a group that opens is entered at its last tab") {
    TestScreen screen(R"(Screen + Canvas
  Groups left=0 top=60 width=100 + Column + TabGroups
    Head + Button style=tab
    Tabs active=false + Column
      First + Button style=tab
      Second + Button style=tab
    Other + Button style=tab)");
    Listener& listener = screen.object->Add<Listener>();
    screen.Get<Button>("Groups/Head").OnClick +=
        {screen.Get<Widget>("Groups/Tabs").Object(), [](SceneObject& tabs) { tabs.SetActive(true); }};
    screen.Get<Button>("Groups/Tabs/Second").OnClick += {listener, &Listener::Say, std::string("Second")};
    screen.Get<Button>("Groups/Other").SetChosen(true);
    // Going back from Other first meets Head, and its click opens the tabs below it. The turn then
    // has to go on into the group that has only just appeared, and end at Second instead of
    // stopping at Head or First.
    Focus::HandleKey(Key::PreviousTab, true);
    CHECK(Take() == "Second ");
}

TEST_CASE("When tabs are turned there and back, the focus returns to the page's main button") {
    TestScreen screen(R"(Screen + Canvas
  Pages left=0 top=0 width=300 height=50 + Tabs + Row
    First + Button style=tab
    Second + Button style=tab
  Pay right=0 bottom=0 width=100 height=50 + Button style=main)");
    // Pay is there on the first page only, so turning to the second takes the focused button away,
    // and turning back has to find it again.
    screen.Get<Tabs>("Pages").OnChange +=
        {screen.Get<Button>("Pay").Object(), [](SceneObject& pay, int page) { pay.SetActive(page == 0); }};
    TestScreen::Type(Key::Down);
    CHECK(Focus::IsOn(screen.Get<Button>("Pay")));
    for (Key key : {Key::NextTab, Key::PreviousTab}) {
        TestScreen::Type(key);
        // The focus gets time to move on from a button that has gone.
        World::Run(0.5);
    }
    CHECK(Focus::IsOn(screen.Get<Button>("Pay")));
}

TEST_CASE("After a claimed row, keys go on at the next one and not at the icons of the rewards") {
    TestScreen screen(R"(Screen + Canvas
  Rows + Column gap=10
    First width=400 height=50
      Reward aside=true left=200 width=50 + Button
      Claim right=0 width=100 + Button
    Second width=400 height=50
      Reward aside=true left=200 width=50 + Button
      Claim right=0 width=100 + Button)");
    Button& claim = screen.Get<Button>("First/Claim");
    Focus::Set(claim);
    claim.SetActive(false);
    World::Run(0.5);
    CHECK(Focus::IsOn(screen.Get<Button>("Second/Claim")));
    // Now only the rewards are left, and they stand aside. The focus does not go to them by
    // itself, but an arrow key, which is the player's own wish, does reach them.
    screen.Get<Button>("Second/Claim").SetActive(false);
    World::Run(0.5);
    CHECK_FALSE(Focus::IsOn(screen.Get<Button>("First/Reward")));
    TestScreen::Type(Key::Down);
    CHECK(Focus::IsOn(screen.Get<Button>("First/Reward")));
}

TEST_CASE("In a list, keys go from one reward to the next that can be claimed") {
    TestScreen screen(R"(Screen + Canvas
  Rows width=400 height=400 + ScrollView
    Content + Column gap=10
      First width=400 height=50
        Claim right=0 width=100 + Button
        Go active=false right=0 width=100 + Button
      Second width=400 height=50
        Go right=0 width=100 + Button
      Third width=400 height=50
        Claim right=0 width=100 + Button)");
    Focus::Set(screen.Get<Button>("First/Claim"));
    // Go appears before Claim vanishes and stands in the very same place, so it would be the
    // nearest choice. The focus must pass it and the Go of the second row to reach the next Claim.
    screen.Get<Button>("First/Go").SetActive(true);
    screen.Get<Button>("First/Claim").SetActive(false);
    World::Run(0.5);
    CHECK(Focus::IsOn(screen.Get<Button>("Third/Claim")));
}

TEST_CASE("After the last reward of a page, keys go on at its tab and not at a button that leads elsewhere") {
    TestScreen screen(R"(Screen + Canvas
  Side left=0 width=200 height=400
    ClaimAll bottom=0 width=150 height=50 + Button style=main
  Pages left=300 top=0 width=300 height=50 + Tabs + Row
    First + Button style=tab
    Second + Button style=tab
  Rows left=300 width=400 height=400
    Go right=0 bottom=0 width=100 height=50 + Button)");
    Focus::Set(screen.Get<Button>("Side/ClaimAll"));
    // What is left are two tabs and Go, which leads elsewhere. A Confirm pressed out of habit
    // would do the least harm on the tab of the page that is already open.
    screen.Get<Button>("Side/ClaimAll").SetActive(false);
    World::Run(0.5);
    CHECK(Focus::IsOn(screen.Get<Button>("Pages/First")));
}

TEST_CASE("The focus does not go to the back button by itself") {
    TestScreen screen(R"(Screen + Canvas
  Back aside=true left=0 top=0 width=50 height=50 + Button
  Open bottom=0 width=100 height=50 + Button style=main)");
    TestScreen::Type(Key::Down);
    CHECK(Focus::IsOn(screen.Get<Button>("Open")));
    // With Open gone, Back is the only button left, and Begin asks for a place for the focus.
    // Having none is better than one where the next Confirm closes the screen.
    screen.Get<Button>("Open").SetActive(false);
    Focus::Begin();
    World::Run(0.5);
    CHECK_FALSE(Focus::IsOn(screen.Get<Button>("Back")));
    TestScreen::Type(Key::Down);
    World::Run(0.5);
    CHECK(Focus::IsOn(screen.Get<Button>("Back")));
}

TEST_CASE("Arrow keys lead to the nearest neighbour, even if it stands a little to the side") {
    TestScreen screen(R"(Screen + Canvas
  Tab left=100 top=100 width=100 height=50 + Button
  Near left=350 top=170 width=100 height=50 + Button
  Far left=350 top=310 width=100 height=50 + Button)");
    // Near and Far stand equally far to the side, both 250 right of Tab, so the height decides:
    // Near begins 20 below Tab, Far 160 below it.
    Focus::Set(screen.Get<Button>("Tab"));
    TestScreen::Type(Key::Down);
    CHECK(Focus::IsOn(screen.Get<Button>("Near")));
}

TEST_CASE("Arrow keys do not leave the page or the column by accident") {
    TestScreen screen(R"(Screen + Canvas
  Back aside=true left=0 top=0 width=50 height=50 + Button
  Wallet aside=true left=500 top=0 width=100 height=50 + Button
  Tabs left=0 top=100 width=100 height=400 + Tabs
    Tab top=0 height=50 + Button
    Last bottom=0 height=50 + Button
  Card left=110 width=200 top=100 height=400
    Hero bottom=60 height=50 + Button
    Start bottom=0 height=50 + Button style=main
  Rows left=320 width=300 top=100 height=400
    First top=0 height=50 + Button
    Second top=60 height=50 + Button)");
    // Where `from` and `to` are the same, the key must not move the focus, as nothing lies that
    // way. From Tabs/Tab, Right goes to the main button Start although Hero stands higher and thus
    // nearer. Buttons that stand aside are reached only from the top of a column, or from one
    // another.
    struct {
        const char* from;
        Key key;
        const char* to;
    } moves[] = {{"Tabs/Tab", Key::Right, "Card/Start"}, {"Card/Hero", Key::Up, "Back"},
                 {"Card/Hero", Key::Left, "Tabs/Tab"},   {"Card/Hero", Key::Right, "Rows/Second"},
                 {"Tabs/Last", Key::Down, "Tabs/Last"},  {"Rows/First", Key::Right, "Rows/First"},
                 {"Rows/First", Key::Up, "Wallet"},      {"Wallet", Key::Left, "Back"}};
    for (auto& move : moves) {
        INFO(std::string(move.from));
        Focus::Set(screen.Get<Button>(move.from));
        TestScreen::Type(move.key);
        // Names are compared because a failed check then prints both of them. This needs names
        // that differ within the screen.
        CHECK(Focus::Get()->Object().name == screen.Get<Button>(move.to).Object().name);
    }
}

TEST_CASE("The opposite arrow key leads back the same way") {
    TestScreen screen(R"(Screen + Canvas
  Choices top=100 + Row gap=20
    First + Button
    Second + Button
    Third + Button
  Buy bottom=100 width=400 height=50 + Button
  Terms bottom=0 width=400 height=50 + Button)");
    Focus::Set(screen.Get<Button>("Choices/Third"));
    // Buy is wide and lies below the row, so its place does not tell which of the choices to go
    // back to. The way taken has to be remembered: Third, Buy, Terms, Buy, Third.
    for (Key key : {Key::Down, Key::Down, Key::Up, Key::Up}) TestScreen::Type(key);
    CHECK(Focus::IsOn(screen.Get<Button>("Choices/Third")));
}

TEST_CASE("After a choice, keys go on where it was opened") {
    TestScreen screen(R"(Screen + Canvas
  Change left=0 top=0 width=100 height=50 + Button
  Pay right=0 bottom=0 width=100 height=50 + Button style=main
  Choices active=false + Backdrop
    First right=150 bottom=0 width=100 height=50 + Button
    Second right=0 bottom=0 width=100 height=50 + Button)");
    SceneObject& choices = screen.Get<Widget>("Choices").Object();
    screen.Get<Button>("Change").OnClick += {choices, [](SceneObject& self) { self.SetActive(true); }};
    screen.Get<Button>("Choices/Second").OnClick += {choices, [](SceneObject& self) { self.SetActive(false); }};
    Focus::Set(screen.Get<Button>("Change"));
    // Confirm opens the choices, Right moves to Second, and Confirm presses it, which closes them
    // again. The focus then has to return to Change, where it came from, and not to the main
    // button Pay.
    for (Key key : {Key::Confirm, Key::Right, Key::Confirm}) {
        TestScreen::Type(key);
        // Gives a popup that has just opened, and the focus on it, time to settle before the next
        // key.
        World::Run(0.5);
    }
    CHECK_FALSE(choices.IsActive());
    CHECK(Focus::IsOn(screen.Get<Button>("Change")));
}

TEST_CASE("A switch, a slider and a list of words are set by touch") {
    TestScreen screen(R"(Screen + Canvas
  Music left=0 top=0 width=100 height=50 + Toggle
  Volume left=0 width=200 height=40 + Slider most=10 step=1
  Mode right=0 top=0 width=100 height=50 + DropDown options=[Normal Hard Nightmare] text=-)");
    Listener& listener = screen.object->Add<Listener>();
    screen.Get<Toggle>("Music").OnChange += {listener, [](Listener& self, bool isOn) { self.Say(isOn ? "on" : "off"); }};
    screen.Get<Slider>("Volume").OnChange += {listener, [](Listener& self, float value) { self.SayNumber(int(value)); }};
    screen.Get<DropDown>("Mode").OnChange += {listener, &Listener::SayNumber};
    screen.Tap("Music");
    screen.Tap("Music");
    CHECK(Take() == "on off ");
    TestScreen::Swipe(screen.Middle("Volume"), {60, 0}, 1);
    // The press itself already sets the value: the middle of a slider from 0 to 10 is 5. Another
    // 60 of its 200 in width add 60 / 200 * 10 = 3, which makes 8.
    CHECK(Take() == "5 8 ");
    screen.Tap("Mode");
    // The open list is an object of its own, found by this name while it is open and gone once an
    // entry is chosen.
    REQUIRE(screen.object->Find("DropDown"));
    // 25 is half the height of Mode, so the tap lands 72 beyond its edge, on the second entry.
    // Entries are counted from 0, so the listener hears 1.
    Vector2 hard = screen.AreaOf("Mode").Center() - Vector2(0, 25 + 72);
    TestScreen::Tap(hard);
    CHECK(Take() == "1 ");
    CHECK(screen.Get<DropDown>("Mode").Caption() == "Hard");
    CHECK_FALSE(screen.object->Find("DropDown"));
}

TEST_CASE("Only what can be pressed answers the mouse pointer, and only while nothing covers it") {
    TestScreen screen(
        "Screen + Canvas\n  Ground + Backdrop\n  Yes width=100 + Button\n  No left=0 width=100 + Button interactable=false\n"
        "  Popup active=false + Backdrop");
    // A tick has to pass first: what the pointer is on is worked out as the world runs, and not at
    // the moment the mouse is moved.
    auto answers = [&](const char* name) {
        World::Tick();
        return Interface::IsPointedAt(screen.Get<WidgetPart>(name));
    };
    Input::mouse = screen.Middle("No");
    CHECK_FALSE(answers("No"));
    Input::mouse = screen.Middle("Yes");
    for (bool isOpen : {false, true, false}) {  // the mouse rests while a popup opens and closes
        screen.Get<Widget>("Popup").SetActive(isOpen);
        CHECK(answers("Yes") == !isOpen);
    }
    Input::mouse = Vector2(5, 5);
    CHECK_FALSE(answers("Ground"));
    // The mouse stays where it is, so the answer must follow the place of the button as well as
    // that of the pointer.
    screen.Get<Widget>("Yes").Object().SetPosition({5, 5});  // moves under the pointer, as the rows of a list do
    CHECK(answers("Yes"));
    Input::mouse = {};  // the player uses another device
    CHECK_FALSE(answers("Yes"));
}

TEST_CASE("A quantity is typed over the one that is there") {
    TestScreen screen("Screen + Canvas\n  Amount width=300 height=50 + TextField value=1 beginsAnew=true");
    TextField& field = screen.Get<TextField>("Amount");
    // This listener plays a field for amounts: an empty text becomes "1" again, and a letter x is
    // taken back. Both corrections change the field from within its own event.
    field.OnChange += {field, [](TextField& self, const std::string& text) {
                           if (text.empty()) self.SetValue("1");
                           if (text.ends_with("x")) self.SetValue(text.substr(0, text.size() - 1));
                       }};
    screen.Tap("Amount");
    // The first "2" replaces the "1" instead of making "12", while "5" is added to it. Deleting
    // the last digit brings back the "1", which the next digits replace again. After "\a" a single
    // "\b" clears both digits of "34", so "\a" has marked the whole text.
    for (auto [typed, shown] :
         {std::pair("2", "2"), {"x", "2"}, {"5", "25"}, {"\b", "2"}, {"\b", "1"}, {"34", "34"}, {"\a", "34"}, {"\b", "1"}}) {
        Input::PushText(typed);
        Input::Dispatch();
        CHECK(field.value == shown);
    }
}

TEST_CASE("Letters are typed and deleted at the cursor") {
    TestScreen screen("Screen + Canvas\n  Name width=300 height=50 + TextField value=Añb most=5");
    TextField& field = screen.Get<TextField>("Name");
    screen.Tap("Name");
    struct Step {
        int letters;  // by which the cursor moves first
        const char* typed;
        const char* shown;
    };
    // Letters are counted, not bytes: "ñ" and "郎" are one step of the cursor, one deletion, and
    // one of the five that `most` allows. "\b" deletes before the cursor and "\x7F" after it, and
    // at an end of the text they do nothing. Of "toolong" only the "t" still fits. A cursor moved
    // back out of a marked text goes to its start, so "\x7F" then deletes 太.
    for (Step step : {Step{-1, "é", "Añéb"},
                      {-1, "\b", "Aéb"},
                      {0, "\x7F", "Ab"},
                      {-9, "\b", "Ab"},
                      {0, "太郎", "太郎Ab"},
                      {9, "\x7F", "太郎Ab"},
                      {-2, "toolong", "太郎tAb"},
                      {0, "\a", "太郎tAb"},
                      {-1, "\x7F", "郎tAb"}}) {
        Input::PushCursor(step.letters);
        Input::PushText(step.typed);
        Input::Dispatch();
        CHECK(field.value == step.shown);
    }
    Rect area = screen.AreaOf("Name");
    // A tap to the right of the letters puts the cursor behind the last one, and a tap at the left
    // edge puts it before the first. The draft shows where the cursor is and is then taken back,
    // so both rounds begin with the same text.
    for (auto [place, shown] : {std::pair(area.Center().x, "郎tAbさ"), {area.x + 1, "さ郎tAb"}}) {
        // Keeps the taps from counting as a double tap, which marks the whole text. The last step
        // of this case does just that, so its "B" replaces everything.
        World::Run(0.5);
        TestScreen::Tap(Vector2(place, area.Center().y));
        Input::PushDraft("さ");
        Input::Dispatch();
        CHECK(field.value == shown);
        Input::PushDraft("");
        Input::Dispatch();
    }
    TestScreen::Tap(area.Center());  // soon after the last one
    Input::PushText("B");
    Input::Dispatch();
    CHECK(field.value == "B");
}

TEST_CASE("What an input method composes stands where it will be entered") {
    TestScreen screen("Screen + Canvas\n  Name width=300 height=50 + TextField value=Ann beginsAnew=true");
    screen.Tap("Name");
    // While a draft is composed over a text that begins anew, the old text is hidden, but it comes
    // back if the draft is given up. A "\b" that arrives together with a draft belongs to the
    // composing and must not delete 郎.
    for (auto [draft, entered, shown] : {std::tuple("たろ", "", "たろ"),
                                         {"", "", "Ann"},
                                         {"", "太郎", "太郎"},
                                         {"さ", "", "太郎さ"},
                                         {"さん", "\b", "太郎さん"}}) {
        if (*entered) Input::PushText(entered);
        Input::PushDraft(draft);
        Input::Dispatch();
        CHECK(screen.Get<Label>("Name/Text").text == shown);
    }
    // Marking everything in the middle of composing must not make the new draft replace the text.
    // Touching beside the field then ends the typing, and the draft is entered as it stands.
    Input::PushText("\a");
    Input::PushDraft("さま");
    Input::Dispatch();
    TestScreen::Tap(Vector2(5, 5));
    TextField& field = screen.Get<TextField>("Name");
    CHECK(field.value == "太郎さま");

    screen.Tap("Name");
    Input::PushDraft("花");
    Input::Dispatch();
    // The field is emptied and closed while a draft is still open. Leaving a field normally enters
    // the draft, so it must be forgotten when the value is set from outside.
    field.SetValue("");
    field.SetActive(false);
    CHECK(field.value.empty());  // so a screen that empties its field opens with an empty one
}

TEST_CASE("A number counts while an input method composes it") {
    TestScreen screen("Screen + Canvas\n  Count width=300 height=50 + TextField value=1 isNumber=true beginsAnew=true");
    TextField& field = screen.Get<TextField>("Count");
    Listener& listener = field.Object().Add<Listener>();
    field.OnChange += {listener, &Listener::SayText};
    screen.Tap("Count");
    // Wide digits count as their plain ones. "１" equals the value that is there, so nothing is
    // told. "１２" tells 12, and a draft that is no number falls back to the 1 that was there, which
    // is told once. The empty draft changes nothing more.
    for (const char* draft : {"１", "１２", "じゅう", "", "２"}) {
        Input::PushDraft(draft);
        Input::Dispatch();
    }
    // The entered text replaces the draft ２ and is told as 20. The x is no digit, so the field
    // drops it without a word.
    Input::PushText("２０");
    Input::PushText("x");
    Input::Dispatch();
    CHECK(Take() == "12 1 2 20 ");
}

TEST_CASE("A text field takes what is typed until the player is done") {
    TestScreen screen(
        "Screen + Canvas\n  Name width=300 height=50 + TextField most=5 hint=Name\n  B left=0 width=10 height=10 + Button");
    TextField& field = screen.Get<TextField>("Name");
    Listener& listener = field.Object().Add<Listener>();
    field.OnChange += {listener, &Listener::SayText};
    auto type = [](const char* text) {
        Input::PushText(text);
        Input::Dispatch();
    };
    // Nobody has touched the field yet, so this letter is lost: the first word heard below is "K".
    type("x");
    screen.Tap("Name");
    // A deletion takes a whole letter, even if it has two bytes in UTF-8, as "ō" does.
    for (const char* letter : {"K", "ō", "i", "\b", "\b", "a"}) type(letter);
    CHECK(Take() == "K Kō Kōi Kō K Ka ");
    // Two letters are there and five are allowed, so just "too" gets in.
    type("toolong");
    CHECK(field.value == "Katoo");
    for (int i = 0; i < 3; i++) type("\b");
    // This changes the text from within the event that tells of a change. If it were called for
    // its own change too, it would add one mark after the other without end.
    field.OnChange += {listener, [](Listener& self, const std::string& text) { self.Get<TextField>()->SetValue(text + "!"); }};
    type("z");
    CHECK_MESSAGE(field.value == "Kaz!", "a listener that corrects the text is not called for its own change");
    screen.Tap("B");
    type("y");
    CHECK(field.value == "Kaz!");
    Take();

    // The listener that adds the mark has to go, or deleting "!" below would bring it straight
    // back.
    field.OnChange.Clear();
    field.OnSubmit += {listener, &Listener::SayText};
    TestScreen::Type(Key::Right);
    TestScreen::Type(Key::Confirm);
    CHECK(field.IsTyping());
    // Deletes the "!", so the submitted text is "Kaz".
    type("\b");
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "Kaz ");
    CHECK_FALSE_MESSAGE(field.IsTyping(), "the key that ends it does not press it again");
}

TEST_CASE("Keys begin at a text field, and its text leads them on to the main button") {
    TestScreen screen(
        "Screen + Canvas\n  OK left=0 width=100 height=50 + Button style=main\n  Name right=0 width=300 height=50 + TextField");
    Listen(screen.Get<Button>("OK"));
    // Doctest runs the case once for each SUBCASE, with a new screen each time, and both ways in
    // must lead to the same state.
    SUBCASE("by key") { TestScreen::Type(Key::Confirm); }
    SUBCASE("by touch") { screen.Tap("Name"); }
    CHECK(screen.Get<TextField>("Name").IsTyping());
    // This Confirm ends the typing and moves on to OK, but one press must not do both: the button
    // is pressed by the next one, after a pause.
    TestScreen::Type(Key::Confirm);
    CHECK_FALSE(screen.Get<TextField>("Name").IsTyping());
    CHECK(Take() == "");
    World::Run(0.5);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "down up click ");
}

TEST_CASE("After a click, Enter first shows the main button that was there, but presses that of a screen opened since") {
    TestScreen screen(R"(Screen
  Forge + Canvas
    Sword left=0 width=100 height=50 + Button
    Melt right=0 width=100 height=50 + Button style=main
  Notice active=false + Canvas order=1 + Backdrop
    OK width=100 height=50 + Button style=main)");
    SceneObject& notice = screen.Get<Canvas>("Notice").Object();
    Button& sword = screen.Get<Button>("Forge/Sword");
    const char* answer = "Forge/Melt";
    // Hides the shared string of the same name within this case. It holds what the first Confirm
    // is expected to bring: nothing if it only shows the focus, or a whole press.
    const char* heard = "";
    SUBCASE("there") {
        sword.OnClick += [] { Focus::Begin(); };  // the piece now lies beside "Melt", where keys go on
    }
    SUBCASE("opened since") {
        sword.OnClick += {notice, [](SceneObject& self) { self.SetActive(true); }};
        answer = "Notice/OK";
        heard = "down up click ";
    }
    // Listens to whichever button the subcase has named, so it has to come after them.
    Listen(screen.Get<Button>(answer));
    screen.Tap("Forge/Sword");
    World::Run(1);
    TestScreen::Type(Key::Confirm);
    CHECK(Focus::IsOn(screen.Get<Button>(answer)));
    CHECK(Take() == heard);
    World::Run(1);
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "down up click ");
}

TEST_CASE("A text field with which a screen begins takes letters at once, except on a pad") {
    // Four rounds: each device once after the mouse, where the focus has been left, and once after
    // a key. Whether the field takes letters must depend on the device alone.
    for (InputDevice device : {InputDevice::Keyboard, InputDevice::Pad})
        for (bool isMouse : {false, true}) {
            TestScreen screen("Screen + Canvas\n  Name width=300 height=50 + TextField");
            InputDevice before = std::exchange(WindowInput::device, device);
            if (isMouse) Focus::Leave();
            else TestScreen::Type(Key::Down);
            Focus::Begin();
            World::Run(0.5);
            CHECK(screen.Get<TextField>("Name").IsTyping() == (device == InputDevice::Keyboard));
            if (isMouse) TestScreen::Tap(Vector2(5, 5));  // beside the field
            else TestScreen::Type(Key::Confirm);
            World::Run(0.5);
            // One press must end the typing that began by itself, be it a click beside the field
            // or Confirm.
            if (device == InputDevice::Keyboard) CHECK_FALSE(screen.Get<TextField>("Name").IsTyping());
            WindowInput::device = before;
        }
}

TEST_CASE("A pad that presses a text field leaves it with the next press, and has chosen nothing") {
    TestScreen screen(R"(Screen + Canvas first=No
  Amount left=0 top=0 width=100 height=50 + TextField
  Buttons left=0 bottom=0 width=400 height=50
    No left=0 width=150 height=50 + Button
    Yes right=0 width=150 height=50 + Button style=main)");
    InputDevice before = std::exchange(WindowInput::device, InputDevice::Pad);
    // Confirm and Down each end the typing and do nothing else: the focus stays on Amount, and it
    // takes another Down to leave it. As nothing was entered, that leads to No, which the canvas
    // names as first, and not to the main button.
    for (Key key : {Key::Confirm, Key::Down}) {
        Focus::Set(screen.Get<Button>("Amount"));
        TestScreen::Type(Key::Confirm);
        CHECK(screen.Get<TextField>("Amount").IsTyping());
        TestScreen::Type(key);
        CHECK_FALSE(screen.Get<TextField>("Amount").IsTyping());
        World::Run(0.5);
        CHECK(Focus::IsOn(screen.Get<Button>("Amount")));
        TestScreen::Type(Key::Down);
        CHECK(Focus::IsOn(screen.Get<Button>("Buttons/No")));
    }
    WindowInput::device = before;
}

TEST_CASE("Keys begin at a careful answer, and at the main button once an amount is chosen") {
    TestScreen screen(R"(Screen + Canvas first=No
  Amount left=0 top=0 width=100 height=50 + TextField
  More left=110 top=0 width=100 height=50 + Button
  Buttons left=0 bottom=0 width=400 height=50
    No left=0 width=150 height=50 + Button
    Yes right=0 width=150 height=50 + Button style=main)");
    // Once an amount was entered or picked, the player has decided, and the keys go to the main
    // button. The subcases where he has not yet done so change this to No.
    const char* answer = "Yes";
    SUBCASE("nothing chosen") {
        TestScreen::Type(Key::Down);
        answer = "No";
    }
    SUBCASE("a press slides off an answer") {
        // The finger leaves the button before it is let go, so nothing was chosen, even though an
        // answer was touched.
        TestScreen::Swipe(screen.Middle("Buttons/Yes"), {0, 200});
        TestScreen::Type(Key::Confirm);  // shows the answer
        answer = "No";
    }
    SUBCASE("typed") {
        screen.Tap("Amount");
        TestScreen::Type(Key::Confirm);
    }
    SUBCASE("clicked") {
        screen.Tap("More");
        TestScreen::Type(Key::Confirm);
    }
    SUBCASE("by keys alone") {
        // The first Up shows the focus on No, the next one leads to Amount, and Right to More.
        // Only the Confirm on More makes the last Down lead to Yes instead of No.
        for (Key key : {Key::Up, Key::Up, Key::Right, Key::Confirm, Key::Down}) TestScreen::Type(key);
    }
    World::Run(0.5);
    Listen(screen.Get<Button>(std::string("Buttons/") + answer));
    TestScreen::Type(Key::Confirm);
    CHECK(Take() == "down up click ");
}

TEST_CASE("After a click, the first press of a key only shows the careful answer, as the main button stands out more") {
    TestScreen screen(R"(Screen + Canvas first=No
  No left=0 width=150 height=50 + Button
  Yes right=0 width=150 height=50 + Button style=main)");
    Listen(screen.Get<Button>("No"));
    Focus::Leave();
    // The same key is pressed twice: the first press shows the focus on No, the second presses it.
    // The loop variable hides the shared string of the same name.
    for (const char* heard : {"", "down up click "}) {
        TestScreen::Type(Key::Confirm);
        CHECK(Take() == heard);
        World::Run(0.5);
    }
}

TEST_CASE("A key that is let go after the focus has moved on clicks neither button") {
    TestScreen screen("Screen + Canvas\n  Back left=0 width=150 height=50 + Button\n  OK right=0 width=150 height=50 + Button");
    for (const char* name : {"Back", "OK"}) Listen(screen.Get<Button>(name), name);
    Focus::Set(screen.Get<Button>("Back"));
    World::Run(0.5);
    // HandleKey is called directly so that press and release can be told apart, with the focus
    // moved to OK in between.
    Focus::HandleKey(Key::Confirm, true);
    Focus::Begin(&screen.Get<Button>("OK"));
    World::Run(0.2);
    Focus::HandleKey(Key::Confirm, false);
    // Back is released but not clicked, as the focus has left it, and OK hears nothing of a key
    // that was not pressed on it.
    CHECK(Take() == "Backdown Backup ");
}

TEST_CASE("From the main button to which a choice has led, the opposite key leads back to the choice") {
    TestScreen screen(R"(Screen + Canvas first=No
  Less left=0 top=0 width=100 height=50 + Button
  More left=300 top=0 width=100 height=50 + Button
  Buttons left=0 bottom=0 width=400 height=50
    No left=0 width=150 height=50 + Button
    Yes right=0 width=150 height=50 + Button style=main)");
    Focus::Set(screen.Get<Button>("Buttons/No"));
    for (Key key : {Key::Up, Key::Confirm, Key::Down}) TestScreen::Type(key);
    CHECK(Focus::IsOn(screen.Get<Button>("Buttons/Yes")));
    // More stands right above Yes, from 300 to 400 across, while Less ends at 100. Going by place
    // would lead to More, so the way back must be remembered.
    TestScreen::Type(Key::Up);
    CHECK(Focus::IsOn(screen.Get<Button>("Less")));
}

TEST_CASE("Whoever pays by key and presses on pays once, unless he has moved the focus to that button himself") {
    // Static, so that the listener below can use it without capturing anything.
    static int refusals;  // the first presses are refused, and cost nothing
    for (auto [isThanked, refused] : {std::pair(false, 0), {true, 0}, {false, 2}}) {
        CAPTURE(isThanked);
        CAPTURE(refused);
        refusals = refused;
        TestScreen screen(R"(Screen
  Shop + Canvas
    Pay right=0 width=100 height=50 + Button style=main
    Other left=0 width=100 height=50 + Button
  Thanks active=false + Canvas order=1 + Backdrop
    OK width=100 height=50 + Button)");
        Button& pay = screen.Get<Button>("Shop/Pay");
        SceneObject& thanks = screen.Get<Canvas>("Thanks").Object();
        // Stands for a payment that is refused as long as refusals are left, and lets go of the
        // focus once it succeeds. With two refusals the first and second click leave the focus
        // alone and the third one pays, hence refused + 1 presses below.
        Listen(pay).Object().Get<Button>()->OnClick += [] {
            if (refusals-- <= 0) Focus::LetGo();
        };
        if (isThanked) pay.OnClick += {thanks, [](SceneObject& self) { self.SetActive(true); }};
        screen.Get<Button>("Thanks/OK").OnClick += {thanks, [](SceneObject& self) { self.SetActive(false); }};
        // Presses Confirm ten times, a second apart, so that no press is ignored for being too
        // quick. Only Pay has a listener, so what is counted are clicks on Pay and not those on
        // OK.
        auto countPresses = [&] {
            int count = 0;
            for (int press = 0; press < 10; press++, World::Run(1)) {
                TestScreen::Type(Key::Confirm);
                count += Take().ends_with("click ");
                if (thanks.IsActive()) TestScreen::Type(Key::Left);  // does not lead back to the payment, either
            }
            return count;
        };
        CHECK(countPresses() == refused + 1);
        TestScreen::Type(Key::Left);
        CHECK_MESSAGE(Focus::IsOn(pay), "the first arrow key shows where the focus is");
        // The player has moved the focus back to Pay himself, so every press counts again. With
        // the thanks it is still one, as they open above Pay after the first press.
        CHECK(countPresses() == (isThanked ? 1 : 10));
    }
}

TEST_CASE("Whoever pays in a dialog and presses on does not go on with the screen that has led there") {
    TestScreen screen(R"(Screen
  Shop + Canvas
    Draw right=0 width=100 height=50 + Button style=main
  Question active=false + Canvas order=1 + Backdrop
    Yes width=100 height=50 + Button style=main)");
    SceneObject& question = screen.Get<Canvas>("Question").Object();
    Button& draw = screen.Get<Button>("Shop/Draw");
    draw.OnClick += {question, [](SceneObject& self) { self.SetActive(true); }};
    Listen(screen.Get<Button>("Question/Yes")).Object().Get<Button>()->OnClick += {question, [](SceneObject& self) {
                                                                                       self.SetActive(false);
                                                                                       Focus::LetGo();
                                                                                   }};
    int payments = 0;
    // The first press opens the question and the second one answers it. If the focus then fell
    // back to Draw, the presses after that would open the question again and pay several times.
    for (int press = 0; press < 10; press++, World::Run(1)) {
        TestScreen::Type(Key::Confirm);
        payments += Take().ends_with("click ");
    }
    CHECK(payments == 1);
    SUBCASE("an arrow key leads back there") { TestScreen::Type(Key::Left); }
    SUBCASE("so does Back") { TestScreen::Type(Key::Back); }
    SUBCASE("so does the pad's button for it") {
        // The pad's button for dashing means Back on a screen, but only while the pad is the
        // device in use.
        InputDevice before = std::exchange(WindowInput::device, InputDevice::Pad);
        TestScreen::Type(Key::Dash);
        WindowInput::device = before;
    }
    SUBCASE("after a touch, Confirm does") {
        // Touches Draw and slides off it, so that it is not clicked. The touch alone is enough to
        // let Confirm show the focus again.
        TestScreen::Swipe(screen.Middle("Shop/Draw"), {0, 200});
        TestScreen::Type(Key::Confirm);
    }
    CHECK(Focus::IsOn(draw));
}

TEST_CASE("Whatever the player does with the reward, pressing on does not pay again") {
    TestScreen screen(R"(Screen
  Shop + Canvas
    Pay width=100 height=50 + Button style=main
  Reward active=false + Canvas order=1 + Backdrop
    OK width=100 height=50 + Button)");
    Button& pay = screen.Get<Button>("Shop/Pay");
    SceneObject& reward = screen.Get<Canvas>("Reward").Object();
    // The focus is let go before the reward opens, so the reward must not bring it back to Pay
    // when it closes.
    pay.OnClick += {reward, [](SceneObject& self) {
                        Focus::LetGo();
                        self.SetActive(true);
                    }};
    TestScreen::Type(Key::Confirm);
    World::Run(1);
    REQUIRE(reward.IsActive());
    SUBCASE("closes it by touch") { screen.Tap("Reward/OK"); }
    SUBCASE("touches beside it") { screen.Tap("Shop"); }
    SUBCASE("goes back") { TestScreen::Type(Key::Back); }
    SUBCASE("uses an arrow key") { TestScreen::Type(Key::Left); }
    // Nothing on the screen closes the reward, so this is done here for all subcases alike. Were
    // it open again after the five presses, one of them would have paid a second time.
    reward.SetActive(false);
    for (int press = 0; press < 5; press++, World::Run(1)) TestScreen::Type(Key::Confirm);
    CHECK_FALSE(reward.IsActive());
    TestScreen::Type(Key::Left);
    CHECK(Focus::IsOn(pay));
}

TEST_CASE("A screen on which the player has paid takes keys as usual when it opens again") {
    TestScreen screen("Screen\n  Shop + Canvas\n    Buy width=100 height=50 + Button style=main");
    Button& buy = screen.Get<Button>("Shop/Buy");
    SceneObject& shop = screen.Get<Canvas>("Shop").Object();
    SUBCASE("closed after the payment") {
        buy.OnClick += [] { Focus::LetGo(); };
    }
    // Here the focus is let go when the screen is already closed. This must not stick to it until
    // it opens the next time.
    SUBCASE("closed before it") {
        buy.OnClick += {shop, [](SceneObject& self) {
                            self.SetActive(false);
                            Focus::LetGo();
                        }};
    }
    TestScreen::Type(Key::Confirm);
    shop.SetActive(false);
    World::Run(1);
    shop.SetActive(true);
    World::Run(1);
    CHECK(Focus::IsOn(buy));
}

TEST_CASE("A tab leads past other buttons to the main one, and the way back leads through them") {
    TestScreen screen(R"(Screen + Canvas
  Pages left=0 width=100 height=50 + Tabs
    Page + Button style=tab
  Actions right=0 width=300 height=50
    One left=0 width=100 + Button
    Ten right=0 width=100 + Button style=main)");
    Focus::Set(screen.Get<Button>("Pages/Page"));
    // Right skips One, as the main button is what a tab leads to. Left does not repeat that leap
    // backwards but stops at One, or One would be out of reach for keys.
    for (auto [key, to] : {std::pair(Key::Right, "Ten"), {Key::Left, "One"}, {Key::Left, "Page"}}) {
        TestScreen::Type(key);
        CHECK(Focus::Get()->Object().name == to);
    }
}

TEST_CASE("A choice on one screen does not lead to the main button of the dialog above it") {
    TestScreen screen(R"(Screen
  Offer + Canvas
    Price width=100 height=50 + Button
  Order active=false + Canvas order=1 first=Cancel + Backdrop
    Cancel left=0 width=100 height=50 + Button
    Pay right=0 width=100 height=50 + Button style=main)");
    SceneObject& order = screen.Get<Canvas>("Order").Object();
    // Pressing Price counts as a choice, which on its own screen would lead the keys to the main
    // button. The dialog above has to keep to its own first answer, Cancel, so that the next
    // Confirm does not pay.
    screen.Get<Button>("Price").OnClick += {order, [](SceneObject& self) { self.SetActive(true); }};
    TestScreen::Type(Key::Down);
    World::Run(0.5);
    TestScreen::Type(Key::Confirm);
    World::Run(0.5);
    CHECK(Focus::IsOn(screen.Get<Button>("Cancel")));
}

TEST_CASE("After Back, quick arrows go on at once on the screen behind") {
    TestScreen screen(R"(Screen
  List + Canvas + Column
    A width=100 height=50 + Button
    B width=100 height=50 + Button
    C width=100 height=50 + Button
  Details + Canvas order=1 + Backdrop
    Sell width=100 height=50 + Button)");
    SceneObject& details = screen.Get<Canvas>("Details").Object();
    // Two presses go to Details, then it closes, and the other two go to the list: one shows the
    // focus on A, the next moves it to B. They come 0.1 seconds apart, and none may be lost as too
    // quick.
    for (int press = 0; press < 4; press++, World::Run(0.1)) {
        if (press == 2) {
            // Nothing in the description closes Details, so the test does it once Aim has let Back
            // through.
            CHECK(Aim::IsMeantFor(details.Get<Canvas>(), Key::Back));
            details.SetActive(false);
        }
        TestScreen::Type(Key::Down);
    }
    CHECK(Focus::IsOn(screen.Get<Button>("List/B")));
}

TEST_CASE("The stick tells where the thumb pushes, and lets go when drags are refused") {
    TestScreen screen("Screen + Canvas\n  Stick left=0 bottom=0 width=400 height=400 + Joystick radius=50 home=[100 100]");
    Joystick& stick = screen.Get<Joystick>("Stick");
    TestScreen::Touch(PointerEvent::Press, {100, 100}, 4);
    CHECK(stick.IsHeld());
    CHECK(stick.Direction() == Vector2());
    TestScreen::Touch(PointerEvent::Move, {125, 100}, 4);
    // The way is measured from home in parts of the radius: (125 - 100) / 50 = 0.5. Further out it
    // is cut to a length of 1, as the next move, to 500 above home, shows.
    CHECK(stick.Direction() == Vector2(0.5f, 0));
    TestScreen::Touch(PointerEvent::Move, {100, 600}, 4);
    CHECK(stick.Direction() == Vector2(0, 1));
    stick.SetCanDrag(false);
    CHECK_FALSE(stick.IsHeld());
    // The finger is still followed while the stick refuses drags, so that this move counts as soon
    // as they are allowed again.
    TestScreen::Touch(PointerEvent::Move, {125, 100}, 4);
    CHECK(stick.Direction() == Vector2());
    stick.SetCanDrag(true);
    CHECK_MESSAGE(stick.Direction() == Vector2(0.5f, 0), "the thumb never left the stick");
    // A floating stick takes the place where the finger comes down as its middle, so going from
    // 300 to 275 gives -25 / 50 = -0.5.
    stick.isFloating = true;
    TestScreen::Touch(PointerEvent::Press, {300, 300}, 4);
    TestScreen::Touch(PointerEvent::Move, {300, 275}, 4);
    CHECK(stick.Direction() == Vector2(0, -0.5f));
    TestScreen::Touch(PointerEvent::Press, {900, 300}, 4);
    CHECK_MESSAGE(!stick.IsHeld(), "a finger that comes down again has been away, even if nobody told");
    // Lifts the finger, so that it does not stay down after this case.
    TestScreen::Touch(PointerEvent::Release, {900, 300}, 4);
}

TEST_CASE("A thumb that waits for the stick, behind a screen or before it slides in, steers from then on") {
    TestScreen screen(R"(Screen
  HUD + Canvas takesKeys=false
    Stick left=0 bottom=0 width=400 height=400 + Joystick radius=50 home=[100 100]
  Black + Canvas order=1
    Cover + Backdrop)");
    Joystick& stick = screen.Get<Joystick>("HUD/Stick");
    SceneObject &side = stick.Object(), &cover = screen.Get<Canvas>("Black").Object();
    // Moves the stick out of the screen, as if it had not slid in yet. Together with the cover
    // there are two reasons for which the thumb has to wait.
    side.SetLocalPosition(side.LocalPosition() - Vector2(1000, 0));
    TestScreen::Touch(PointerEvent::Press, {100, 100}, 4);
    TestScreen::Touch(PointerEvent::Move, {75, 100}, 4);
    cover.SetActive(false);
    World::Run(0.1);
    CHECK_FALSE(stick.IsHeld());
    // The stick is now 50 short of its place, so its middle stands at 50. Measured from there, a
    // thumb at 75 would point to the right; measured from where it came down, at 100, it points to
    // the left, which is what the player means.
    side.SetLocalPosition(side.LocalPosition() + Vector2(950, 0));
    World::Run(0.1);
    CHECK_MESSAGE(stick.Direction() == Vector2(-0.5f, 0), "the way to go does not depend on how far the stick has slid in");
    side.SetLocalPosition(side.LocalPosition() + Vector2(50, 0));
    TestScreen::Touch(PointerEvent::Move, {125, 100}, 4);
    CHECK(stick.Direction() == Vector2(0.5f, 0));
    TestScreen::Touch(PointerEvent::Release, {125, 100}, 4);
    CHECK_FALSE(stick.IsHeld());
}

TEST_CASE("Pages turn by swipe and by call") {
    TestScreen screen("Screen + Canvas\n  Pages width=400 height=200 + PageView\n    A\n    B\n    C");
    PageView& pages = screen.Get<PageView>("Pages");
    pages.OnPage += {pages.Object().Add<Listener>(), &Listener::SayNumber};
    TestScreen::Swipe(screen.Middle("Pages"), {-180, 0});
    // Gives the page time to glide into place before its position is compared.
    World::Run(1);
    CHECK(Take() == "1 ");
    CHECK(screen.AreaOf("B").x == doctest::Approx(screen.AreaOf("Pages").x));
    pages.Next();
    // One step leads from page 1 to page 2, which is the last, so the second call has no effect.
    pages.Next();
    CHECK(pages.Page() == 2);
    pages.RemovePage(0);
    // The page in view is still C. Its number falls from 2 to 1 because a page before it has gone,
    // and the view must not jump.
    CHECK(pages.Page() == 1);
    CHECK(pages.PageCount() == 2);
    CHECK(screen.AreaOf("C").x == doctest::Approx(screen.AreaOf("Pages").x));
    Take();
}

TEST_CASE("A bar's pale part follows what is lost") {
    TestScreen screen("Screen + Canvas\n  Health width=100 + ProgressBar");
    ProgressBar& bar = screen.Get<ProgressBar>("Health");
    bar.SetValue(7);
    // Values are kept within the bar, so 7 becomes 1, which is full.
    CHECK(bar.value == 1);
    bar.SetValue(0.25f);
    World::Run(0.2);
    // The pale part waits for a moment before it shrinks, so a loss can still be seen after 0.2
    // seconds. In the end it meets the value exactly, which is why the last check allows no
    // difference.
    CHECK(bar.Shown() == 1);
    World::Run(3);
    CHECK(bar.Shown() == 0.25f);
}
