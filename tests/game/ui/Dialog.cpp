/*
 * Drives the battle dialogue by taps and keys, and checks when a press counts. A press is ignored
 * just after the dialogue opens, then completes the line being spoken, and after that moves to the
 * next line or to the end. Time is stepped through the harness.
 */
#include "engine/app/Harness.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("A tap completes what is being said, the next one goes on, and the end comes once") {
    Harness play;
    UIDialog& dialog = *Templates::Copy(*Templates::Load("UI/Battle/UIDialog")).Get<UIDialog>();
    static int ends;
    // The case body runs once for each SUBCASE while the static keeps its value, so the count has
    // to start again here.
    ends = 0;
    dialog.SetData({{DailogStepType::Zedivi, true, "smoke"}, {DailogStepType::None, false, "king"}}, [] { ends++; });
    play.Run(0.1);
    CHECK(play.Press("buttonClick"));  // ignored: the player meant this press for the fight
    play.Run(0.5);
    const std::string first = dialog.text->label->text;
    // A line counts as whole when the sign for going on is shown and the speech has stopped.
    auto isWhole = [&] { return dialog.next->IsActive() && !dialog.text->IsSpeaking(); };
    CHECK_FALSE(isWhole());
    CHECK(play.Press("buttonClick"));
    CHECK((isWhole() && dialog.text->label->text == first && dialog.hero->IsActive()));
    CHECK(play.Press("buttonClick"));
    CHECK((!isWhole() && dialog.text->label->text != first && !dialog.hero->IsActive()));

    SUBCASE("after the last line") {
        play.Run(5);
        CHECK(isWhole());
        CHECK(play.Press("buttonClick"));
    }
    SUBCASE("or when nobody listens any more") {
        dialog.Hide();
        // The second call must not report the end again, as the count below expects one.
        dialog.Hide();
    }
    CHECK_FALSE(dialog.IsShowing());
    play.Run(1);
    CHECK(ends == 1);
    CHECK_FALSE(dialog.box->IsActive());
}

TEST_CASE("A player who still fights with keys or fingers when a dialogue opens does not skip it") {
    for (bool byKey : {false, true}) {
        CAPTURE(byKey);
        Harness play;
        UIDialog& dialog = *Templates::Copy(*Templates::Load("UI/Battle/UIDialog")).Get<UIDialog>();
        auto press = [&] {
            if (byKey) return play.Press(Key::Confirm, 0.05);
            Input::Push({PointerEvent::Press, 1, {640, 200}});
            play.Run(0.05);
            Input::Push({PointerEvent::Release, 1, {640, 200}});
            play.Tick();
        };
        auto hammer = [&](double seconds) {
            // Holds each press for 0.05 seconds and pauses for 0.15, as a player does who is still
            // attacking.
            for (double end = Clock::real + seconds; Clock::real < end; play.Run(0.15)) press();
        };
        hammer(1);
        dialog.SetData({{DailogStepType::Zedivi, true, "smoke"}}, {});
        hammer(2.5);
        CHECK(dialog.IsShowing());
        play.Run(3);
        CHECK(dialog.next->IsActive());
        play.SavePictures("UIDialog");
        press();
        CHECK_FALSE(dialog.IsShowing());
    }
}
