/*
 * Tests the screens for heroes, skills and skins by tapping through them and comparing what they
 * show with the player's records, often after a restart. Skill cells are found by their place in
 * OwnedSkill::List, because a cell's name holds its row and not the skill's id. Cells of the
 * scrolling lists are reached through TapListCell. Two cases work without these screens: one
 * compares the radar chart's mesh with fixed corners, the other builds small widgets from a
 * template written in the test.
 */
#include "engine/drawing/Screen.hpp"
#include "engine/ui/Focus.hpp"
#include "engine/ui/Interface.hpp"
#include "game/config/modes/TowerTable.hpp"
#include "game/config/units/UnitTable.hpp"
#include "game/core/GameSetup.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"
#include "game/progression/heroes/UIHeroInfo.hpp"
#include "game/progression/heroes/UIHeroSkills.hpp"
#include "game/progression/heroes/UIHeros.hpp"
#include "game/progression/heroes/UISkins.hpp"
#include "game/progression/heroes/UI_StatsRadarChart.hpp"
#include "game/records/GameData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "tests/support/Outfitter.hpp"
#include "tests/support/Quests.hpp"

// Scrolls to the cell before asking for it, because a recycling list has objects only for the
// cells near its view. The first run lets the list settle, the second lets the screen react to the
// click.
static void TapListCell(Outfitter& player, const char* list, int index) {
    RecyclingList& cells = *player.Find(list).Get<RecyclingList>();
    cells.ShowCell(index);
    player.play.Run(0.5);
    cells.CellAt(index)->Object().GetInChildren<Button>()->Click();
    player.play.Run(0.5);
}

TEST_CASE("Holding the upgrade button raises a skill until the coins or the hero's level run out") {
    Outfitter player;
    // The false makes this a passive skill, so the case has to switch to the passive list before
    // it can raise it.
    OwnedSkill skill{UnitType::Zedivi, 0, false};
    int price = 0;
    // The sum of the steps from level 0 to 1, 1 to 2 and 2 to 3, which is the price of the level 3
    // that both subcases must reach.
    for (int level = 0; level < 3; level++) price += skill.Data().GetItemSpentUpgrade(level).quantity;
    bool isShort = false;
    SUBCASE("coins") { isShort = true; }
    // Empty on purpose: it makes doctest run the case a second time with isShort still false.
    SUBCASE("level") {}
    // Only one limit bites in each run. With hero level 20 the coins pay for exactly three steps;
    // with a million coins the hero's level 3 stops the skill at 3.
    skill.Hero().SetLevel(isShort ? 20 : 3);
    player.SetAmount(ItemType::Coin, isShort ? price : 1000000);
    int power = player.Power();

    player.Open(PanelType::PanelUpgradeSkill);
    player.Tap("buttonSkillPassive");
    player.play.SavePictures("SkillPassive");
    player.play.Press("buttonUpgrade", 2);
    // Running out of coins brings up a message, while reaching the hero's level just stops the
    // upgrades and leaves the screen on top.
    CHECK(player.Top() == (isShort ? PanelType::PopupMessage : PanelType::PanelUpgradeSkill));
    player->CloseAllMenu();
    CHECK(player.Power() > power);
    player.Restart();
    CHECK(skill.Level() == 3);
    CHECK(player.Amount(ItemType::Coin) == (isShort ? 0 : 1000000 - price));
}

TEST_CASE("A skill that is put into another battle slot changes places with the one there") {
    Outfitter player;
    OwnedSkill any;
    any.Hero().SetLevel(30);
    // A copy from before the change. Swapping its entries 0 and 2 later gives the order that the
    // save must hold.
    std::vector<int> slots = any.Hero().SkillSelects();
    player.Open(PanelType::PanelUpgradeSkill);
    player.Tap("Equip2");
    player.Tap("buttonSwitch");
    player.play.SavePictures("SkillSlots");
    std::vector<int> ids = OwnedSkill::List(UnitType::Zedivi, true);
    // Turns the id in the third slot into the name of its cell. With an id that isn't in the list,
    // the name would point one past the last cell.
    std::string cell = fmt::format("Skill{}", std::ranges::find(ids, slots[2]) - ids.begin());
    // The chosen skill's item must lie on its cell at both widths, so its position has to follow
    // the layout and can't be fixed once when the screen opens.
    for (float width : {1600.f, 1280.f}) {
        Screen::pixels.x = width;
        player.play.Run(0.1);
        CHECK((player.Find("upgradeSkillItem").Position() - player.Find(cell).Position()).Length() < 1);
    }
    player.Tap("Slot0");
    player.Restart();
    std::swap(slots[0], slots[2]);
    CHECK(any.Hero().SkillSelects() == slots);
}

TEST_CASE("With keys, a skill goes into the first free slot, or stays in its own") {
    Outfitter player;
    OwnedSkill any;
    any.Hero().SetLevel(20);
    // Skills 0 and 3 fill the first two slots, and -1 marks a free one.
    any.Hero().skillSelects = {0, 3, -1, -1};
    std::vector<int> ids = OwnedSkill::List(UnitType::Zedivi, true);
    // The order matters, as the second round starts from the result of the first. Skill 1 goes
    // into the first free slot and gives 0, 3, 1, -1; skill 3 already has a slot, so the same list
    // must come out again.
    for (int id : {1, 3}) {
        player.Open(PanelType::PanelUpgradeSkill);
        player.Tap(fmt::format("Skill{}", std::ranges::find(ids, id) - ids.begin()));
        player.Tap("buttonSwitch");
        for (int i = 0; i < 2; i++) {  // the first key after a tap only shows the focus
            player.play.Press(Key::Confirm);
            player.play.Run(0.5);
        }
        CHECK_FALSE(player.Find("selectSlotSkill").IsActive());
        CHECK(any.Hero().SkillSelects() == std::vector{0, 3, 1, -1});
        player->CloseAllMenu();
    }
}

TEST_CASE("The red dot of a new skill stays on the hero's tab until the player leaves it") {
    Outfitter player;
    OwnedSkill any;
    any.Hero().SetActiveNotiNewSkill(true);
    player.Open(PanelType::PanelUpgradeSkill);
    CHECK(player.Find("Hero0").Find("goBadge")->IsActive());
    player.Tap("Hero1");
    CHECK(!player.Find("Hero0").Find("goBadge")->IsActive());

    // Sets the flag again to test the other way of leaving: closing the whole screen instead of
    // changing to another hero's tab.
    any.Hero().SetActiveNotiNewSkill(true);
    player.Tap("Hero0");
    player->CloseAllMenu();
    player.play.Run(0.5);
    CHECK(!any.Hero().activeNewSkill);
}

TEST_CASE("Another hero or list shows the skill with the same id") {
    Outfitter player;
    player.Open(PanelType::PanelUpgradeSkill);
    player.Tap("Skill1");
    int id = OwnedSkill::List(UnitType::Zedivi, true).at(1);
    // Looks up the row anew for each list, because the same id may stand in a different place for
    // another hero or for passive skills.
    auto isChosen = [&](UnitType hero, bool isActive) {
        std::vector<int> ids = OwnedSkill::List(hero, isActive);
        auto row = std::ranges::find(ids, id) - ids.begin();
        return player.Find(fmt::format("Skill{}", row)).Get<Button>()->IsChosen();
    };
    player.Tap("Hero1");
    CHECK(isChosen(UnitType::Davadezu, true));
    player.Tap("buttonSkillPassive");
    CHECK(isChosen(UnitType::Davadezu, false));
}

TEST_CASE("A hero's skin page has his card in sight") {
    Outfitter player;
    player.Open(PanelType::PanelSkin, UnitType::Zizovu);
    player.play.Press(Key::Down);
    // The focus may be on something other than a button, in which case the cast gives null and the
    // next line ends the case.
    auto* chosen = dynamic_cast<Button*>(Focus::Get());
    REQUIRE(chosen);
    // The focused button must belong to the row of heroes and be the chosen one there. If the card
    // were out of sight, the first key would land elsewhere.
    CHECK(chosen->Object().GetInParents<UIHeros>());
    CHECK(chosen->IsChosen());
}

TEST_CASE("The list of skins shows the worn one, also after the player has scrolled to others") {
    Outfitter player;
    player.Open(PanelType::PanelSkin, UnitType::Zedivi);
    RecyclingList& skins = *player.Find("skins").Get<RecyclingList>();
    skins.ShowCell(3);
    // Proves that the list has really moved; otherwise the check for offset 0 below would pass
    // without testing anything.
    REQUIRE(skins.Offset() > 0);
    player.Tap("buttonWeapon");
    CHECK(skins.Offset() == 0);
}

TEST_CASE("Every hero's screens open, with an icon and a text for each skill and a way to each skin") {
    Outfitter player;
    // Counts along with unlockHeroes, whose order must match the cells of the hero list. The name
    // check after the tap would show a mismatch.
    int index = 0;
    for (UnitType hero : GameSetup::Instance()->unlockHeroes) {
        CAPTURE(NameOf(hero));
        for (bool isActive : {true, false}) {
            CHECK(OwnedSkill::List(hero, isActive).size() == 8);
            for (int id : OwnedSkill::List(hero, isActive)) {
                OwnedSkill skill{hero, id, isActive};
                CHECK((skill.Icon() && !skill.Data().GetDecription(0).empty()));
            }
        }
        player.Open(PanelType::PanelUpgradeSkill, hero);
        player.Open(PanelType::PanelSkin, hero);
        for (const SkinData* skin : BaseData::Instance().SkinData().GetSkins(hero, SkinType::Costume)) {
            TapListCell(player, "skins", 1);
            bool isOwnHero = PlayerSave().UnitRoamingData().IsUnlockHero(hero);
            // Looks for the skin among the rewards of the tower's shop. Such a skin is earned
            // there, so its page must not offer it for money.
            bool isEarned = std::ranges::any_of(BaseData::Instance().TowerData().shopItemLocks, [&](const auto& row) {
                return row.itemReward->type == ItemType::Skin && row.itemReward->id == skin->id;
            });
            // The buy button needs both conditions: the player owns the hero, and the skin can't
            // be earned in the tower.
            CHECK_MESSAGE(player.Find("buttonIAP").IsActive() == (isOwnHero && !isEarned), skin->id);
            player.play.SavePictures("Skin" + NameOf(hero));
        }
        player.Open(PanelType::PanelHero);
        TapListCell(player, "heros", index++);
        CHECK(player.Text("textName") == NameOf(hero));
        // These two heroes have no button for a trial; the others must have one.
        CHECK(player.Find("buttonTry").IsActive() == (hero != UnitType::Zedivi && hero != UnitType::Davadezu));
        player.play.SavePictures("Hero" + NameOf(hero));
        player->CloseAllMenu();
    }
}

TEST_CASE("Until a new hero can be bought, a lock covers both her buttons") {
    TestFiles event = ConfigureEvent(EventOnlineType::PreorderHero4, 3 * 86400);
    Outfitter player;
    player.Open(PanelType::PanelHero);
    TapListCell(player, "heros", 3);
    CHECK(player.Text("textName") == NameOf(UnitType::Zizovu));
    // Asks whether a press would reach the button, not whether it is active, since a button under
    // the lock can be active and still be covered.
    for (const char* name : {"buttonTry", "buttonIAP"}) CHECK_FALSE(Interface::CanReach(*player.Find(name).Get<Button>()));
    CHECK(Interface::CanReach(*player.Find("goLockButton").Get<Button>()));
    DataUtility::AddData({int(UnitType::Zizovu), 1, ItemType::Hero}, "test", true);
    // Taps the cell again so that the page is filled for a hero who is now owned.
    TapListCell(player, "heros", 3);
    CHECK(Interface::CanReach(*player.Find("buttonSkin").Get<Button>()));
}

TEST_CASE("A skin is bought, worn, and taken off again") {
    Outfitter player;
    DataUtility::AddData({int(UnitType::Zizovu), 1, ItemType::Hero}, "test", true);
    // Fetches the hero from the save on each call, so the checks after the restart don't use a
    // record from before it.
    auto zizovu = [] { return PlayerSave().UnitRoamingData().GetUnit(UnitType::Zizovu); };
    auto power = [] { return GameData::Instance().GetCalculateUnit(UnitType::Zizovu)->GetPower(); };
    int powerBefore = power();
    player.Open(PanelType::PanelSkin, UnitType::Zizovu);
    TapListCell(player, "skins", 1);
    player.play.SavePictures("Skin");
    // The purchase can leave panels on top of the skin page; the loop below closes them one by one
    // until the page is back.
    player.Tap("buttonIAP");
    while (player.Top() != PanelType::PanelSkin) player->CloseTopPanel(true);
    player.Tap("buttonEquiped");
    CHECK(power() > powerBefore);
    player.Restart();
    CHECK(zizovu()->GetCostumeSkin() == "costume/skin_320000");

    player.Open(PanelType::PanelSkin, UnitType::Zizovu);
    TapListCell(player, "skins", 2);  // a cell without a skin, which says "coming soon"
    TapListCell(player, "skins", 0);
    player.Tap("buttonEquiped");
    // An id of 0 stands for no costume, which is what wearing the first cell sets.
    CHECK(zizovu()->GetOrCreateSkin(SkinType::Costume).idEquiped == 0);
}

TEST_CASE("The radar chart follows its stats, clockwise from the upper left") {
    Harness play;
    UI_StatsRadarChart& chart = SceneObject::Make("Chart").Add<UI_StatsRadarChart>();
    // One value is above the chart's range and one below it, so that clamping is tested along with
    // the shape.
    auto stats = std::make_shared<Stats>(12, 2, 5, -3, 7, 10);
    chart.SetStats(stats);
    // Raised after SetStats and without a second call, so the chart has to notice the change in
    // the stats object it shares.
    stats->IncreaseStatAmount(Stats::Type::Speed);
    // The centre comes first, then six corners at 13.5 units a point, with values held between 0
    // and 10. The 12 is cut to 10 and lies 135 from the centre, 2 gives 27, the 5 raised to 6
    // gives 81, -3 stays in the centre, 7 gives 94.5 and 10 gives 135.
    const Vector2 corners[] = {{0, 0}, {-67.5f, 116.91f}, {13.5f, 23.38f}, {81, 0}, {0, 0}, {-47.25f, -81.84f}, {-135, 0}};
    for (size_t i = 0; i < 7; i++) {
        Vector2 miss = chart.GetMesh()[i].position - corners[i];
        // The corners above are rounded to two decimals, so a small distance is allowed.
        CHECK(std::hypot(miss.x, miss.y) < 0.02f);
    }
}

TEST_CASE("A hero who is bought on the hero screen loses his offers and gets the skin button") {
    Outfitter player;
    player.Open(PanelType::PanelHero);
    // The hero's enum value serves as the index of the cell in the list.
    TapListCell(player, "heros", int(UnitType::Leonard));
    CHECK(!player.Find("buttonSkin").IsActive());
    player.Tap("buttonIAP");
    while (player.Top() != PanelType::PanelHero) player->CloseTopPanel(true);
    // The cell isn't tapped again after the purchase, so the page has to refresh itself.
    CHECK((player.Find("buttonSkin").IsActive() && !player.Find("buttonIAP").IsActive()));
    player.Restart();
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Leonard));
}

TEST_CASE("During Zizovu's pre-order the hero screen sells the pre-order, not her") {
    Outfitter player;
    EventHero4UserData& event = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
    event.isOpenEvent = true;
    // One hour ahead. Some time passes before the text is read, so it shows 59 minutes, and the
    // check leaves out whatever follows them.
    event.startTime = GameSetup::Time().NowInSeconds() + 3600;
    player.Open(PanelType::PanelHero);
    TapListCell(player, "heros", int(UnitType::Zizovu));
    CHECK(player.Find("goLockButton").IsActive());
    CHECK(player.Text("timeOpenIn/textTime").starts_with("Opens in 00h:59m"));
    player.play.SavePictures("hero-preorder");
    // Clicks the button itself while the lock is active, to show that even then she isn't
    // unlocked.
    player.Find("buttonIAP").Get<Button>()->Click();
    player.play.Run(1);
    CHECK(!PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));
    player.Tap("buttonEventHero4");
    CHECK(player.Top() == PanelType::PanelEventHero4);
}

TEST_CASE("The plain hero widgets unlock a hero, and raise one skill of each pair for coins") {
    Outfitter player;
    // The brackets fill a widget's list in the order of the names, so buttonSkills[1] is Fourth
    // and skills[2] is Cell2.
    TestFiles files({{"Test/HeroTools.txt", R"(HeroTools + Canvas
  Info width=400 height=400 + UIHeroInfo buttonSkills=[First Fourth]
    textHero width=200 height=40 + Label
    buttonBuy width=100 height=40 + Button
    First width=100 height=40 + Button
    Fourth width=100 height=40 + Button
    textSkillTitle width=200 height=40 + Label
    textSkillDecription width=200 height=40 + Label
  Skills width=400 height=400 + UIHeroSkills skills=[Cell0 Cell1 Cell2]
    Cell0 width=100 height=40 + Button + UIHeroSkillItem
      text width=200 height=40 + Label
    Cell1 width=100 height=40 + Button + UIHeroSkillItem
      text width=200 height=40 + Label
    Cell2 width=100 height=40 + Button + UIHeroSkillItem
      text width=200 height=40 + Label
    goSkillInfo width=400 height=200
      textNameSkill width=200 height=40 + Label
      textDecriptionSkill width=200 height=40 + Label
      buttonUpgrade width=100 height=40 + Button
        Price width=100 height=40 + Label
)"}});
    SceneObject& tools = Templates::Copy(*Templates::Load("Test/HeroTools"));
    UIHeroInfo& info = *tools.GetInChildren<UIHeroInfo>();
    info.SetData(UnitType::Davadezu);
    info.buttonSkills[1]->Click();
    CHECK(info.textHero->text == "Davadezu");
    // The second button belongs to the skill with index 3, not 1: the widget offers one button for
    // a pair of skills.
    CHECK(info.textSkillTitle->text == BaseData::Instance().UnitData(UnitType::Davadezu)->unitData.skillsData.skills[3]->nameKey);
    info.buttonBuy->Click();
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Davadezu));
    info.SetData(UnitType::Davadezu);
    CHECK(!info.buttonBuy->IsActive());

    // Skills 1 and 2 form a pair, of which only one can be raised. The rest of the case raises the
    // first and then expects the second to be refused.
    OwnedSkill first{UnitType::Zedivi, 1}, second{UnitType::Zedivi, 2};
    UIHeroSkills& list = *tools.GetInChildren<UIHeroSkills>();
    auto cell = [&](int id) { return list.skills[size_t(id)]->text->text; };
    auto price = [&] { return list.buttonUpgrade->Object().GetInChildren<Label>()->text; };
    // One level below what the second skill needs, so its cell must name that level instead of the
    // skill's own.
    first.Hero().SetLevel(second.Data().levelUnlock - 1);
    list.SetData(UnitType::Zedivi);
    CHECK((!list.goSkillInfo->IsActive() && cell(2) == fmt::format("requied level {}", second.Data().levelUnlock)));
    first.Hero().SetLevel(30);
    list.skills[1]->buttonOnClick->Click();
    CHECK(cell(1) == fmt::format("level: 0/{}", first.Data().levelMax));
    // Taken at level 0, before the upgrade, because the price depends on the level reached.
    int cost = first.Data().GetItemSpentUpgrade(0).quantity;
    CHECK(price() == fmt::format("{} gold ", cost));
    list.buttonUpgrade->Click();
    CHECK((first.Level() == 1 && player.Amount(ItemType::Coin) == 1000000 - cost));
    list.skills[2]->buttonOnClick->Click();
    list.buttonUpgrade->Click();
    // The hero's level and the coins would allow this upgrade; the first skill, now at level 1, is
    // what rules it out.
    CHECK((!list.CanUpgradeSkill() && second.Level() == 0));
    CHECK(price().find('{') == std::string::npos);  // a number has replaced the text's placeholder
    // With no coins left the click must change nothing, so the first skill stays at level 1.
    player.SetAmount(ItemType::Coin, 0);
    list.skills[1]->buttonOnClick->Click();
    list.buttonUpgrade->Click();
    CHECK(first.Level() == 1);
}
