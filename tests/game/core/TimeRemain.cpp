/*
 * Puts a UITimeRemain beside a Label on one object, lets world time run and reads the label. The
 * cases cover what can disturb a countdown: a pause, the end of the time and an inactive object.
 * The last test calls the formatter directly.
 */
#include "game/core/GameSetup.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("a label counts a time down") {
    Scene scene;
    // The game's clock is shared, so a fresh one replaces whatever an earlier test left.
    GameSetup::Time() = TimeManager();
    GameSetup::Time().Setup(1'000'000, false, 86400);
    SceneObject& object = SceneObject::Make("Time");
    std::string& text = object.Add<Label>().text;
    UITimeRemain& time = object.Add<UITimeRemain>();

    time.SetTimeRemain(3661, "Ends in {0}", TimeRemainFormatType::HHMMSS);
    CHECK(text == "Ends in 01:01:01");
    World::Run(2.1);
    CHECK(text == "Ends in 01:00:59");

    // Time spent in the background counts too.
    World::Pause(true);
    Clock::real += 100;
    World::Pause(false);
    // 3661 seconds less 2 and less 100 are 3559, which is 59:19.
    CHECK(text == "Ends in 00:59:19");

    // No text is given here, so the label keeps "Ends in {0}" from the first call.
    time.SetTimeRemain(1, TimeRemainFormatType::SS, false);
    World::Run(10);
    CHECK(text == "Ends in 0s");

    // The countdown continues while another screen covers it.
    time.SetTimeRemain(100, TimeRemainFormatType::SS, false);
    object.SetActive(false);
    World::Run(5);
    object.SetActive(true);
    // The text is right as soon as the object is active again, before any more time runs.
    CHECK(text == "Ends in 95s");
    World::Run(5);
    CHECK(text == "Ends in 90s");
}

TEST_CASE("a label pulses when little time is left, until it is switched off") {
    Scene scene;
    SceneObject& object = SceneObject::Make("Time");
    Label& label = object.Add<Label>();
    UITimeRemain& time = object.Add<UITimeRemain>();
    time.isFadeWhenChange = true;
    time.timeRemainChangeColor = 5;
    time.SetTimeRemain(6, TimeRemainFormatType::SS, false);
    World::Run(0.9);
    // 5.1 seconds are left, just above the limit of 5. After the next 0.8 seconds 4.3 are left,
    // and the label has begun to fade.
    CHECK(label.widget->opacity == 1);
    World::Run(0.8);
    CHECK(label.widget->opacity < 0.8f);
    object.SetActive(false);
    CHECK(!time.isFadeWhenChange);
}

TEST_CASE("how long times are written") {
    struct {
        TimeRemainFormatType type;
        int64_t seconds;
        const char* text;
    } cases[] = {
        {TimeRemainFormatType::Auto, 86400, "24:00:00"},
        {TimeRemainFormatType::Auto, 86401, "01:00:00:01"},
        {TimeRemainFormatType::AutoFull, 3661, "01h:01m:01s"},
        {TimeRemainFormatType::MMSS, 3661, "61:01"},
        {TimeRemainFormatType(99), 5, "5s"},
    };
    for (const auto& [type, seconds, text] : cases)
        CHECK(UITimeRemain::FormatSecondsToTimeRemainFormatType(type, seconds) == text);
}
