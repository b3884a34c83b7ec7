/*
 * Checks single parts of the interface against saved data and time: the stamina counter, the
 * settings, toasts, sliding sides and pictures of the screen. Where time matters, a case puts a
 * template or component into the world, lets time run, and compares what is shown with what is
 * stored. The objects are made by hand, without starting the whole menu, so each case has to
 * create whatever it relies on.
 */
#include "engine/app/Harness.hpp"
#include "engine/drawing/Picture.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Bar.hpp"
#include "engine/ui/Button.hpp"
#include "game/config/AccountTable.hpp"
#include "game/config/BaseData.hpp"
#include "game/core/sound/GameSound.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/CaptureScreen.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/notifications/NotificationManager.hpp"
#include "game/ui/widgets/UIEffectPanelSlide.hpp"
#include "tests/support/Player.hpp"

static std::string TextOf(const SceneObject& object, const char* name) { return object.Find(name)->Get<Label>()->text; }

TEST_CASE("Stamina comes back while the player looks, and what fell due before at once") {
    // A point takes 90 seconds. In "long away" the next one was due 600 seconds ago: that one and
    // six more (540 seconds) make 7, and 60 seconds of the following 90 have passed, so 30 remain.
    // Days away bring no more than the 10 missing points, and a due time further off than 90
    // seconds is cut down to 90.
    struct {
        const char* when;
        // Before: points below the maximum, and seconds until the next point. After: points that came back at once, and seconds
        // until the next one.
        int missing, due, back, next;
    } cases[] = {
        {"not yet due", 10, 30, 0, 30},
        {"due now", 10, 0, 1, 90},
        {"long away", 10, -600, 7, 30},
        {"away for days", 10, -90000, 10, 0},
        {"after a wrong clock", 10, 100000, 0, 90},
        {"full", 0, -600, 0, 0},
        {"more than full", -5, -600, 0, 0},
    };
    for (const auto& each : cases) {
        CAPTURE(each.when);
        Player player;
        CurrencyRoammingData& wallet = player->CurrencyRoammingData();
        int most = BaseData::Instance().AccountData().GetCurrentLevel()->maximumStamina;
        wallet.stamina = most - each.missing;
        // Stored as a moment, not as a duration, so a negative due lies before noon.
        wallet.timeCooldowStamina = Player::noon + each.due;
        SceneObject& bar = Templates::Copy(*Templates::Load("UI/Menu/Stamina"));
        World::Run(0.1);
        CHECK(wallet.stamina == most - each.missing + each.back);
        // A next of 0 means that the stamina is full and no time is checked.
        if (each.next > 0) CHECK(wallet.timeCooldowStamina == Player::noon + each.next);
        CHECK(TextOf(bar, "textStamina") == fmt::format("{}/{}", int(wallet.stamina), most));
        // The countdown is empty exactly when nothing is missing, also above the maximum.
        CHECK(TextOf(bar, "textTime").empty() == (wallet.stamina >= most));
    }
}

TEST_CASE("Settings act at once and are there after a restart") {
    Player player;
    SceneObject::Make("MenuManager").Add<MenuManager>();
    MenuManager::Instance()->ShowPanel(PanelType::PopupSetting);
    World::Run(0.3);
    SceneObject& popup = MenuManager::Instance()->Object();
    popup.Find("music")->Get<Slider>()->SetValue(0.25f);
    CHECK(GameSound::MusicVolume() == 0.25f);
    popup.Find("buttonFrames")->Child(0)->Get<Button>()->Click();
    popup.Find("buttonGraphics")->Child(2)->Get<Button>()->Click();
    // No button has confirmed the settings, so they must be saved although the popup is destroyed
    // while open.
    World::Clear();  // closes the game while the settings are open
    player.Restart();
    CHECK(player->SettingRoammingData().musicValue == 0.25f);
    // The sound was never touched, so saving the others must leave it at 1.
    CHECK(player->SettingRoammingData().soundValue == 1);
    CHECK(player->SettingRoammingData().maxFPS == 30);
    CHECK(player->SettingRoammingData().graphicQuantity == GraphicsLevel::HIGH);
    // The volume belongs to the running program and not to this player, so it is set back for
    // later cases.
    GameSound::SetMusicVolume(1);
}

TEST_CASE("Toasts come and go; rewards follow each other") {
    Player player;
    Templates::Copy(*Templates::Load("UI/Menu/NotificationManager"));
    NotificationManager& news = *NotificationManager::Instance();
    auto count = [](const Ref<SceneObject>& lines) {
        return std::ranges::count_if(lines->Children(), [](SceneObject* line) { return line->IsActive(); });
    };
    // The repeated "one" gets no line of its own, so two lines are shown for three calls.
    for (const char* text : {"one", "two", "one"}) news.SetData(text);
    CHECK(count(news.texts) == 2);
    World::Run(3);
    CHECK(count(news.texts) == 0);
    news.SetData("three");
    // The lines that went out are kept and used again, so the third text adds none.
    CHECK(news.texts->Children().size() == 2);

    news.SetDataReward(BaseItems(3, std::make_shared<BaseItem>(50, ItemType::Gem)));
    World::Run(0.1);
    // Three rewards are given at once, but they appear by turns: one after 0.1 seconds and two
    // after 1.1.
    CHECK(count(news.rewards) == 1);
    World::Run(1);
    CHECK(count(news.rewards) == 2);
}

TEST_CASE("A picture of the screen replaces no other") {
    TestFiles files({});
    std::string first = CaptureScreen::NameFor(files.Folder(), 0);
    CHECK(first.ends_with(".png"));
    // An empty file is enough, as only its existence counts. The same time would give the same
    // name again, so x.png becomes x_1.png.
    WriteFile(first, "");
    std::string second = CaptureScreen::NameFor(files.Folder(), 0);
    CHECK(second == first.substr(0, first.size() - 4) + "_1.png");
}

TEST_CASE("Sides that slid away come back to their places, though the window has changed meanwhile") {
    TestFiles files{{"UI/Sides.txt", "Sides + Canvas + UIEffectPanelSlide\n  Left left=20 width=100 height=100"}};
    Harness play;
    SceneObject& sides = Templates::Copy(*Templates::Load("UI/Sides"));
    play.Run(0.1);
    auto place = [&] { return sides.Find("Left")->Position().x; };
    float before = place();
    sides.Get<UIEffectPanelSlide>()->ShowOut();
    play.Run(1);
    // The side is 100 wide, so beyond -100 no part of it is left in view.
    CHECK(place() < -100);
    // The window changes while the side is out, so coming back must also work in a layout other
    // than the one it left.
    Screen::pixels = {3440, 1440};
    static int calls;
    calls = 0;
    sides.Get<UIEffectPanelSlide>()->ShowOut([] { calls++; });  // the callback runs even though the slide is replaced
    sides.Get<UIEffectPanelSlide>()->ShowIn([] { calls++; });
    play.Run(1);
    CHECK(place() == doctest::Approx(before));
    CHECK(calls == 2);
}

TEST_CASE("A picture of a fixed size is the lower left corner of the screen") {
    Scene scene;
    CaptureScreen& capture = SceneObject::Make("Capture").Add<CaptureScreen>();
    // One pixel wider than the screen below, so the third pixel of the result lies outside it and
    // is expected as opaque black.
    capture.width = 3;
    capture.height = 1;
    Picture screen(2, 2);
    // A pixel has 4 bytes and a row here 2 pixels, so the lower row starts at byte 8. A cut from
    // the top would miss the 77.
    screen.pixels[8] = 77;  // changes the first pixel of the lower row
    CHECK(capture.Cut(screen).pixels == std::vector<uint8_t>{77, 0, 0, 255, 0, 0, 0, 255, 0, 0, 0, 255});
}
