/*
 * Two cases put screens through the Menu helper and save pictures of them. The first runs only
 * when SCREEN is set, and takes its screen, language and taps from the environment. The second
 * fills each sample pattern with the same rewards, checks what milestones and rows derive from
 * their numbers, then draws the pattern and presses its close button. Both let the game run before
 * the picture, so that it shows the screen after that time.
 */
#include "engine/ui/Canvas.hpp"
#include "game/core/text/Localization.hpp"
#include "game/core/time/UITimeRemain.hpp"
#include "game/ui/inventory/UIInventory.hpp"
#include "game/ui/patterns/UIMilestones.hpp"
#include "game/ui/patterns/UITrackRow.hpp"
#include "game/ui/widgets/UIHero.hpp"
#include "tests/support/Menu.hpp"

#include <cstdlib>
#include <sstream>

// A tool, not a test: see "Looking at a screen" in game/ui/README.md.
TEST_CASE("Picture of a screen" * doctest::skip(!std::getenv("SCREEN"))) {
    std::string name = std::getenv("SCREEN");
    Menu menu;
    menu.MakeVeteran();
    if (const char* language = std::getenv("TEXTS")) Localization::SetLanguage(language);
    if (name != "MainMenu") menu.Open(Parse<PanelType>(name).value());
    // The ternary keeps a null pointer out of the stream's string. Without TAPS the stream is
    // empty and nothing is tapped.
    std::istringstream taps(std::getenv("TAPS") ? std::getenv("TAPS") : "");
    for (std::string tap; taps >> tap;) menu.Tap(tap);
    menu.play.Run(1);
    menu.play.SavePictures(name);
}

TEST_CASE("Each pattern can be filled, and its close button reached") {
    // The list of folders is shared, so this entry is popped at the end of the case.
    Content::folders.push_back("tests/content/");
    Menu menu;
    menu.MakeVeteran();
    menu->Object().Parent()->Find("Menu")->SetActive(false);
    BaseItems rewards = UIInventory::GetData(InventoryType::AllEquipment);
    rewards.resize(2);
    rewards.push_back(std::make_shared<BaseItem>(50, ItemType::Gem));
    rewards.push_back(std::make_shared<BaseItem>(4200, ItemType::Coin));

    for (std::string name : {"Ceremony", "Showcase", "Collection", "Offers", "Track"}) {
        CAPTURE(name);
        SceneObject& screen = Templates::Copy(*Templates::Load("UI/Patterns/Sample" + name));
        for (UIBaseItems& list : screen.GetAllInChildren<UIBaseItems>(SceneObject::ActiveOnly)) list.SetData(rewards);
        for (UITimeRemain& timer : screen.GetAllInChildren<UITimeRemain>(SceneObject::ActiveOnly))
            timer.SetTimeRemain(83649, TimeRemainFormatType::HHMMSS, false);
        if (auto* hero = screen.GetInChildren<UIHero>()) hero->SetData(UnitType::Zedivi);
        if (auto* grid = screen.GetInChildren<UIInventory>())
            grid->SetData({InventoryType::Runes, InventoryType::AllEquipment}, {}, SortType::RarityDown, 25);
        if (auto* milestones = screen.GetInChildren<UIMilestones>()) {
            milestones->SetData(70, {{20, true}, {40, false}, {100, false}, {120, false}});
            // 70 lies halfway from the second milestone, 40, to the third, 100, so the bar stands
            // at 2.5 of 4 equal parts, however uneven the milestones are.
            CHECK(milestones->progression->value == doctest::Approx(2.5 / 4));
        }
        int place = 0;
        for (UITrackRow& row : screen.GetAllInChildren<UITrackRow>()) {
            row.textTitle->SetText("Defeat 50 enemies");
            // The rows stand for 50 of 50 to claim, 20 of 50 still to do, and 50 of 50 already
            // claimed, which shows neither button. A fourth row would be filled like the first and
            // fail the check.
            row.SetProgress(place == 1 ? 20 : 50, 50, place == 2, true);
            CHECK(row.buttonClaim->IsActive() == (place == 0));
            CHECK(row.buttonGo->IsActive() == (place == 1));
            place++;
        }
        menu.play.Run(1);
        menu.play.SavePictures(name);
        CHECK(menu.play.Press("buttonClose"));
        screen.Destroy();
    }
    Content::folders.pop_back();
}
