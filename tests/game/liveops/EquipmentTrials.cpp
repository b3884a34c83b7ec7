/*
 * Plays the trial battles of timed events through the menu, as a player would: an event is
 * configured, a page opened, buttons tapped and the game run for a while before the screens, gems
 * or fighting hero are checked. The event has to be configured before the menu is created, and a
 * battle must have been started before WinTrial can bring it to its end.
 */
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/DynamicUnit.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/liveops/EventOnlineType.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/items/ItemType.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Quests.hpp"

// Expects a battle that is already running. The condition does work of its own: each time it is
// asked, it also steps the battle until that is complete, and from then on only waits for the
// victory panel. If the panel doesn't show within the limit of 150, the test case ends.
static void WinTrial(Menu& menu) {
    auto isOver = [] {
        if (!BattleManager::Instance()->isComplete) Battle::Step();
        return MenuManager::Instance()->IsShowing(PanelType::PanelVictoryEquipmentTrial);
    };
    REQUIRE(menu.play.RunUntil(isOver, 150));
}

TEST_CASE("Each event's set can be tried and won; only the first victory pays") {
    for (EventOnlineType type : {EventOnlineType::RateUp, EventOnlineType::GachaVuzozudi, EventOnlineType::GachaDevazave}) {
        CAPTURE(NameOf(type));
        bool isFirstSet = type == EventOnlineType::RateUp;
        TestFiles event = ConfigureEvent(type);
        Menu menu;
        menu.MakeVeteran();
        menu.Open(PanelType::PanelDailyLogin);
        menu.Tap("Trial");
        if (isFirstSet) {
            menu.play.Run(3);
            menu.play.SavePictures("trial");
            menu.Tap("buttonPreview");
            menu.play.SavePictures("trial-set");
            menu->CloseTopPanel(true);
        }
        // Taken once, before the first battle. Both victories are compared with this same amount
        // plus 100, so the retry fails the check if it pays again.
        int gems = AmountOwned(ItemType::Gem);
        auto win = [&](const char* button) {
            menu.Tap(button);
            menu.play.Run(2);
            WinTrial(menu);
            CHECK(AmountOwned(ItemType::Gem) == gems + 100);
            menu.play.Run(2.5);
        };
        win("buttonStart");
        // Monsters defeated in a trial must not feed the achievement for defeating monsters.
        CHECK(QuestOn(AchievementManager::Instance(), QuestTagetType::DefeatMonster).Count() == 0);
        if (!isFirstSet) continue;
        menu.play.SavePictures("trial-victory");
        win("buttonRetry");
        menu.Tap("buttonBack");
        menu.play.Run(2);
        CHECK(menu->GetPanel(PanelType::PanelDailyLogin)->Object().Find("buttonStart")->IsActive());
    }
}

// The start button works before any tab is chosen; the event's own tab is marked only after the
// tap on the page's tab.
TEST_CASE("Opened directly, the trial page shows a running event, which a tap on its tab chooses") {
    TestFiles event = ConfigureEvent(EventOnlineType::GachaDevazave);
    Menu menu;
    menu.MakeVeteran();
    SceneObject& panel = menu.Open(PanelType::PanelDailyLogin, 1)->Object();
    CHECK(panel.Find("buttonStart")->IsActive());
    CHECK_FALSE(panel.Find("Devazave")->Get<Button>()->IsChosen());
    menu.Tap("Trial");
    CHECK(panel.Find("Devazave")->Get<Button>()->IsChosen());
}

TEST_CASE("Each weapon of a set brings its own hero, owned or not, who can win the trial") {
    const std::pair<WeaponType, UnitType> heroes[] = {
        {WeaponType::Book, UnitType::Davadezu}, {WeaponType::Sword, UnitType::Leonard}, {WeaponType::Scythe, UnitType::Zizovu}};
    const EventOnlineType events[] = {EventOnlineType::RateUp, EventOnlineType::GachaVuzozudi, EventOnlineType::GachaDevazave};
    // Sets are numbered from 1 and the arrays from 0: set 3 takes index 2, which is the scythe,
    // Zizovu and GachaDevazave.
    for (int set = 1; set <= 3; set++) {
        auto [weapon, hero] = heroes[set - 1];
        CAPTURE(NameOf(hero));
        TestFiles event = ConfigureEvent(events[set - 1]);
        Menu menu;
        menu.MakeVeteran();
        menu.Open(PanelType::PanelDailyLogin);
        menu.Tap("Trial");
        // Taps once for each piece ahead of the wanted weapon, so a third piece takes two taps.
        // This relies on the page starting at the first piece and showing them in the table's
        // order.
        for (const auto& piece : BaseData::Instance().AccessoryData().GetSetEquipments(set, EquipmentType::Weapon)) {
            if (piece->weaponType == weapon) break;
            menu.Tap("buttonRight");
        }
        menu.Tap("buttonStart");
        menu.play.Run(2);
        CHECK(BattleManager::Instance()->player->unitType == hero);
        WinTrial(menu);
    }
}

// The player never unlocks Zizovu here, so the battle itself has to supply him.
TEST_CASE("The hero event lends its hero for a battle") {
    TestFiles event = ConfigureEvent(EventOnlineType::PreorderHero4);
    Menu menu;
    menu.Open(PanelType::PanelEventHero4);
    menu.Tap("buttonTryHero");
    menu.play.Run(3);
    CHECK(BattleStartData::Instance().gameMode == GameMode::TryHero);
    CHECK(BattleManager::Instance()->player->unitType == UnitType::Zizovu);
}
