/*
 * The cases treat MenuManager as a stack of full screens and popups, and check what is seen, who
 * is told what and where keys lead. Those built on ScreenStack use tiny layouts whose panels
 * append each event to one shared string, so a single comparison checks both the events and their
 * order. The two cases about questions work with the game's popups instead. Animations advance
 * only when a case runs time, so the state between two calls can be checked exactly.
 */
#include "engine/app/Harness.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Focus.hpp"
#include "game/config/liveops/QuestGoToType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/menu/MenuSceneManager.hpp"
#include "game/ui/popups/PopupMessageData.hpp"
#include "game/ui/popups/PopupYesNoData.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Support.hpp"

namespace {
std::string told;  // what the screens below have reported, in order

// Reports its data when it is set, then the end of its opening and its closing. Each report ends
// with a space, so empty data still adds one.
struct COMPONENT(TestPanel, PanelWith<std::string>) {
    void OnSetData(Hook) override { told += data + " "; }
    void ShowComplete() override { told += "shown "; }
    void HandleOnClose() override { told += "closed "; }
};

// Opens a popup from within its own opening, so the second ShowPanel call runs before the first
// has finished.
struct COMPONENT(TestGreetingPanel, TestPanel) {
    void OnEnable(Hook) override { MenuManager::Instance()->ShowPanel(PanelType::PopupGuide, std::string()); }
};

// A scene with the screen manager and the menu, and simple full screens and popups.
class ScreenStack {
public:
    ScreenStack() {
        told.clear();
        manager = SceneObject::Make("MenuManager").Add<MenuManager>();
        hub = SceneObject::Make("Hub").Add<MenuSceneManager>();
    }
    MenuManager* operator->() const { return manager.Get(); }
    // The last argument skips the opening animation: the panel is complete when the call returns,
    // without any time being run.
    void Open(PanelType type, const char* data = "") { manager->ShowPanel(type, std::string(data), {}, {}, true); }
    // The lambda captures nothing, so the text goes along as an argument of the action.
    Action<> Note(const char* text) const {
        return {*manager, [](MenuManager&, const std::string& text) { told += text; }, text};
    }
    bool IsHubSeen() const { return hub->IsActive(); }
    // Lists the panels in the order of the PanelType values, not of the stack, so the result does
    // not tell which one is on top.
    std::string Seen() const {
        std::string all;
        for (PanelType type : ValuesOf<PanelType>())
            if (manager->IsShowing(type)) all += (all.empty() ? "" : " ") + std::string(NameOf(type));
        return all;
    }

private:
    // Members are built before the constructor's body runs, so the scene and the layouts are in
    // place when the manager and the hub are made. They also go last.
    Scene scene;
    // PanelGear has no animation, so closing it takes no time, while a popup needs time to run.
    // PopupRating ignores the back key.
    TestFiles files{{"UI/Theme.txt", "{texts={usual={size=20}} buttons={usual={size=[100 50]}}}"},
                    {"UI/Screens/PanelShop.txt", "PanelShop + TestPanel\n  content"},
                    {"UI/Screens/PanelGear.txt", "PanelGear + TestPanel animationType=NONE"},
                    {"UI/Screens/PanelHero.txt", "PanelHero + TestPanel"},
                    {"UI/Screens/PanelSkin.txt", "PanelSkin + TestGreetingPanel"},
                    {"UI/Screens/PanelUpgradeSkill.txt", "PanelUpgradeSkill + TestPanel"},
                    {"UI/Screens/PopupGuide.txt", "PopupGuide + TestPanel\n  content"},
                    {"UI/Screens/PopupRating.txt", "PopupRating + TestPanel canEscapeKeyClose=false\n  content"}};
    Ref<MenuManager> manager;
    Ref<MenuSceneManager> hub;
};
}  // namespace

TEST_CASE("A full screen hides what lies below it until it is closed") {
    ScreenStack menu;
    menu.Open(PanelType::PopupGuide, "first");
    menu.Open(PanelType::PanelShop);
    CHECK(menu.Seen() == "PanelShop");
    CHECK_FALSE(menu.IsHubSeen());
    menu.Open(PanelType::PopupRating);
    CHECK(menu.Seen() == "PanelShop PopupRating");

    SUBCASE("each comes back as it was") {
        menu.Open(PanelType::PanelGear);
        // PopupGuide already waits below the shop with "first". Opening it here must not lose that
        // place or its data.
        menu.Open(PanelType::PopupGuide, "second");
        CHECK(menu.Seen() == "PanelGear PopupGuide");
        menu->CloseTopPanel();
        World::Run(0.5);
        CHECK(menu.Seen() == "PanelGear");
        menu->CloseTopPanel();
        CHECK(menu.Seen() == "PanelShop PopupRating");
        told.clear();
        // Closes a screen from the middle of the stack. PopupRating stays in sight and reports
        // nothing, while the guide below returns with its old data: "closed" comes from the shop,
        // "first shown" from the guide.
        menu->HidePanel(PanelType::PanelShop, true);
        CHECK(menu.Seen() == "PopupRating PopupGuide");
        CHECK(told == "closed first shown ");
        CHECK(menu.IsHubSeen());
    }
    SUBCASE("all close at once") {
        menu->CloseAllMenu();
        CHECK(menu->IsShowingMainMenu());
        CHECK(menu.Seen() == "");
        CHECK(menu.IsHubSeen());
    }
}

TEST_CASE("A popup that a screen opens as it is switched on hides also what is raised in that screen") {
    ScreenStack menu;
    menu.Open(PanelType::PanelSkin);
    // A canvas raised by one inside the screen would have the screen's order plus one, so the
    // popup must lie above even that.
    CHECK(menu->GetPanel(PanelType::PopupGuide)->Get<Canvas>()->order >
          menu->GetPanel(PanelType::PanelSkin)->Get<Canvas>()->order + 1);
}

TEST_CASE("The back key means the screen on which it was pressed") {
    ScreenStack menu;
    // Sends half of a keystroke, so that the press and the release can fall on different screens.
    auto push = [](bool isDown) {
        Input::Push(Key::Back, isDown);
        Input::Dispatch();
    };
    menu.Open(PanelType::PanelShop);
    push(true);
    menu.Open(PanelType::PanelGear);
    // The release comes after a new screen has opened and must not close it. Only a full stroke on
    // PanelGear does.
    push(false);
    CHECK(menu.Seen() == "PanelGear");
    push(true);
    push(false);
    CHECK(menu.Seen() == "PanelShop");
    Input::OnTyping(true);  // in a text field, the key only ends the typing
    push(true);
    Input::OnTyping(false);
    // Typing is over when the key is released, so the shop stays open only if the press was
    // already ignored.
    push(false);
    CHECK(menu.Seen() == "PanelShop");
}

TEST_CASE("Those who wait hear that a screen has opened, and then that it is gone") {
    ScreenStack menu;
    Clock::scale = 0;  // this must also work while the game is paused
    menu->ShowPanel(PanelType::PopupGuide, std::string("data"), menu.Note("ready "), menu.Note("over "));
    World::Run(0.1);
    CHECK(told == "data ");
    World::Run(0.2);
    // The panel's own hook runs before the action of the one who opened it.
    CHECK(told == "data shown ready ");
    menu->HidePanel(PanelType::PopupGuide, false, menu.Note("gone "));
    CHECK(told == "data shown ready ");
    SUBCASE("") { World::Run(0.2); }
    // Opening the popup again ends the unfinished closing at once. All reports on the old showing,
    // "closed over gone", come before the first on the new one. The checks after this branch
    // expect a closed popup, hence the return.
    SUBCASE("even when it is opened anew meanwhile") {
        menu.Open(PanelType::PopupGuide, "new");
        CHECK(told == "data shown ready closed over gone new shown ");
        CHECK(menu.Seen() == "PopupGuide");
        return;
    }
    CHECK(told == "data shown ready closed over gone ");
    CHECK(menu.Seen() == "");
}

TEST_CASE("A full screen that is opened again while it closes can be seen") {
    ScreenStack menu;
    menu.Open(PanelType::PanelShop);
    // No time passes between hiding and showing, so the closing has only begun. Its fade must not
    // leave the reopened screen transparent.
    menu->HidePanel(PanelType::PanelShop);
    menu->ShowPanel(PanelType::PanelShop, std::string());
    World::Run(0.3);
    CHECK(menu->GetPanelTop()->Get<Widget>()->opacity == 1);
}

TEST_CASE("A way to a feature closes what is open, and leaves the way back") {
    ScreenStack menu;
    menu.Open(PanelType::PanelShop);
    menu.Open(PanelType::PopupRating);
    // Both open panels go, even the popup that the back key cannot close. PanelHero is placed
    // below the target, so closing the target leads there and not straight to the menu.
    menu->GoToPanel(QuestGoToType::UpgradeSkill);
    CHECK(menu.Seen() == "PanelUpgradeSkill");
    menu->CloseTopPanel();
    CHECK(menu.Seen() == "PanelHero");
    menu->CloseTopPanel();
    CHECK(menu->IsShowingMainMenu());
}

TEST_CASE("Questions run exactly one of their actions") {
    Harness play;
    MenuManager& menu = SceneObject::Make("MenuManager").Add<MenuManager>();
    static std::string answer;
    answer.clear();
    Action<> yes = [] { answer += "yes"; }, no = [] { answer += "no"; };
    auto open = [&](PanelType type) {
        if (type == PanelType::PopupMessage) return menu.ShowPopupYesNo("", "Sell it?", yes, no);
        menu.ShowPanel(type, PopupYesNoData{"Sell it?", yes, no});
    };
    // Each popup is answered with yes and no, first by pressing the button and then by keys. The
    // exact comparison also fails when an action runs twice.
    for (PanelType type : {PanelType::PopupMessage, PanelType::PopupYesNo, PanelType::PopupYesNoTitle, PanelType::PopupYesNoItem})
        for (bool isYes : {true, false}) {
            CAPTURE(NameOf(type));
            answer.clear();
            open(type);
            play.Run(1.5);
            // Only PopupMessage has a separate button for no. In the others, closing counts as no.
            const char* buttonNo = type == PanelType::PopupMessage ? "buttonNo" : "buttonClose";
            CHECK(play.Press(isYes ? "buttonYes" : buttonNo));
            play.Run(0.3);
            CHECK(answer == (isYes ? "yes" : "no"));
            CHECK(menu.IsShowingMainMenu());

            answer.clear();
            play.Press(Key::Down);  // from now on, the focus is shown
            open(type);
            play.Run(1.5);
            // Yes lies on the right and no on the left. The pause after the arrow lets the focus
            // settle, and the one after Confirm lets the popup close.
            for (Key key : {isYes ? Key::Right : Key::Left, Key::Confirm}) {
                play.Press(key);
                play.Run(0.5);
            }
            CHECK_MESSAGE(answer == (isYes ? "yes" : "no"), "by keys");
        }
}

TEST_CASE("A question that follows on another one's answer leads keys back to where the first one came from") {
    Menu menu;
    menu.Open(PanelType::PopupSetting);
    Ref<WidgetPart> place = menu->GetPanelTop()->Object().Find("buttonRestore")->Get<Button>();
    Focus::Set(*place);
    Action<> askAgain = [] { MenuManager::Instance()->ShowPopupYesNoTitle("The older one?", {}); };
    // The second question is the first one's action for no, which the back key runs. It thus opens
    // while the first is being answered, and must remember the button in the settings, not one in
    // the popup that is going away.
    menu->ShowPopupYesNoTitle("The newest one?", {}, askAgain);
    for (int question = 0; question < 2; question++) {
        menu.play.Run(1);
        // Has to stop the case here, since a further back key without a question would close the
        // settings.
        REQUIRE(Menu::Place() == "PopupYesNoTitle");
        menu.play.Press(Key::Back);
    }
    menu.play.Run(1);
    REQUIRE(Menu::Place() == "PopupSetting");
    CHECK(Focus::IsOn(*place));
}
