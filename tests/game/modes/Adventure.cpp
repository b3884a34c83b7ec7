/*
 * Plays the adventure hub, the campaign map, the boss raid and the hero trial through the real
 * menu, by taps and key presses. Each test starts with its own Menu or ModePlayer, goes to a
 * screen, and compares panels, labels or the player's save with what should follow. Steps build on
 * each other within a test, because a tap needs the screen that the previous one opened. The raid
 * and the trial use subcases, so their common beginning runs again for each ending.
 */
#include <doctest/doctest.h>

#include "engine/ui/Focus.hpp"
#include "game/core/GameSetup.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/modes/BossRaidRoamingData.hpp"
#include "tests/support/ModePlayer.hpp"
#include "tests/support/Quests.hpp"
#include "tests/support/Support.hpp"

TEST_CASE("The adventure hub leads to the campaign, and not to survival") {
    Menu menu;
    Ref<IBasePanel> hub = menu.Open(PanelType::PanelAdventure);
    menu.play.SavePictures("adventure");
    CHECK(hub->Object().Find("uiCampaign/textName")->Get<Label>()->text == "Stage 1-1 (Normal)");
    // Survival does not open from here, so the hub has to stay on top. The next tap relies on
    // that.
    menu.Tap("uiSurvival");
    CHECK(menu->GetPanelTop() == hub);
    menu.Tap("uiCampaign");
    CHECK(menu->IsShowing(PanelType::PanelCampaign));
    menu.Tap("PanelCampaign/Frame/content/Ways/buttonMainMenu");
    CHECK_FALSE(menu->GetPanelTop());  // the button also closes the adventure hub below
    menu.Open(PanelType::PanelStage);
    menu.play.SavePictures("stage");
}

TEST_CASE("Arrow keys go along the campaign's way, stage by stage") {
    Menu menu;
    Ref<IBasePanel> map = menu.Open(PanelType::PanelCampaign);
    // Arrow keys move from the focused button, so the walk needs a known start.
    Focus::Set(*map->Object().Find("Stage0")->Get<Button>());
    auto go = [&](Key key) {
        menu.play.Press(key);
        return Focus::Get()->Object().name;
    };
    for (int i = 1; i < 15; i++) CHECK(go(Key::Right) == fmt::format("Stage{}", i));
    // The first loop ended on Stage14, so the first step back reaches Stage13.
    for (int i = 13; i >= 0; i--) CHECK(go(Key::Left) == fmt::format("Stage{}", i));
}

TEST_CASE("A raid boss is paid for, and stays until it is discarded or its time is up") {
    ModePlayer menu;
    // A summon costs 10 keys: 15 leave 5, too few for the second attempt at the end.
    DataUtility::AddData({15, ItemType::BossRaidKey}, "test", false);
    menu.Open(PanelType::PanelBossRaid);
    menu.Tap("Slot0/goSummon/buttonSummon");
    menu.play.SavePictures("raid");
    // A reference into the save, so the checks at the end see what discarding or expiry did to the
    // slot.
    BossRaidUserData& slot = PlayerSave().BossRaidRoamingData().GetBossRaid(0);
    CHECK(slot.unitType == UnitType::Darirav_The_Vicious_Imperator);
    CHECK(AmountOwned(ItemType::BossRaidKey) == 5);

    SUBCASE("discarded") {
        menu.Tap("buttonDiscard");
        menu.Tap("buttonYes");
    }
    SUBCASE("expired") {
        menu.Tap("buttonBattle");
        menu.play.SavePictures("raidBoss");
        // Each move has to open another panel over the raid's stage. Closing it uncovers the
        // buttons for the next move.
        for (const char* move : {"buttonAttack", "Skill1", "Skill3"}) {
            menu.Tap(move);
            CHECK(menu->GetPanelTop()->panelType != PanelType::PanelBossRaidStage);
            menu->CloseTopPanel(true);
        }
        GameSetup::Time().AddTimeServer(21601);
        menu.Tap("buttonClose");
    }
    CHECK(slot.unitType == UnitType::None);
    menu.Tap("Slot0/goSummon/buttonSummon");  // the player lacks keys
    CHECK(slot.unitType == UnitType::None);
}

TEST_CASE("A hero trial lends the hero, and returns to the menu without a result") {
    ModePlayer menu;
    DataUtility::TryHero(UnitType::Davadezu);
    menu.AwaitBattle();
    CHECK(menu.battle->player->unitType == UnitType::Davadezu);
    CHECK(menu.FightUntil([&] { return menu.battle->totalDamageSub > 0; }));
    // Keeps the lent hero alive while time passes, so that the check after the switch cannot fail
    // because of his death.
    menu.battle->player->SetImmortal(true);
    menu.play.Run(5);
    menu.play.Press(Key::Switch);
    CHECK(menu.battle->player->unitType == UnitType::Davadezu);  // a trial has no other hero to whom the player could switch
    SUBCASE("left") {
        menu.Tap("pause");
        menu.Tap("buttonMainMenu");
        menu.AwaitMenu();
    }
    SUBCASE("won") {
        menu.battle->OnComplete(BattleResultType::Win, false);
        menu.AwaitMenu();
    }
}
