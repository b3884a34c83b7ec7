#include "game/core/GameSetup.hpp"
#include "game/items/UnitUserData.hpp"
#include "game/progression/heroes/OwnedSkill.hpp"
#include "game/progression/heroes/UIHeros.hpp"
#include "game/progression/heroes/UISkins.hpp"
#include "game/progression/heroes/UI_StatsRadarChart.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "tests/support/Outfitter.hpp"

static void TapListCell(Outfitter& player, const char* list, int index) {
    RecyclingList& cells = *player.Find(list).Get<RecyclingList>();
    cells.ShowCell(index);
    player.play.Run(0.5);
    cells.CellAt(index)->Object().GetInChildren<Button>()->Click();
    player.play.Run(0.5);
}

TEST_CASE("Holding the upgrade button raises a skill until the coins or the hero's level run out") {
    Outfitter player;
    OwnedSkill skill{UnitType::Zedivi, 0, false};
    int price = 0;
    for (int level = 0; level < 3; level++) price += skill.Data().GetItemSpentUpgrade(level).quantity;
    bool isShort = false;
    SUBCASE("coins") { isShort = true; }
    SUBCASE("level") {}
    skill.Hero().SetLevel(isShort ? 20 : 3);
    player.SetAmount(ItemType::Coin, isShort ? price : 1000000);
    int power = player.Power();

    player.Open(PanelType::PanelUpgradeSkill);
    player.Tap("buttonSkillPassive");
    player.play.SavePictures("SkillPassive");
    player.play.Press("buttonUpgrade", 2);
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
    std::vector<int> slots = any.Hero().SkillSelects();
    player.Open(PanelType::PanelUpgradeSkill);
    player.Tap("Equip2");
    player.Tap("buttonSwitch");
    player.play.SavePictures("SkillSlots");
    player.Tap("Slot0");
    player.Restart();
    std::swap(slots[0], slots[2]);
    CHECK(any.Hero().SkillSelects() == slots);
}

TEST_CASE("Every hero's screens open, with an icon and a text for each skill and an offer for each skin") {
    Outfitter player;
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
            CHECK_MESSAGE(player.Find("buttonIAP").IsActive(), skin->id);
        }
        player.Open(PanelType::PanelHero);
        TapListCell(player, "heros", index++);
        CHECK(player.Text("textName") == NameOf(hero));
        CHECK(player.Find("buttonTry").IsActive() == (hero != UnitType::Zedivi && hero != UnitType::Davadezu));
        player.play.SavePictures("Hero" + NameOf(hero));
        player->CloseAllMenu();
    }
}

TEST_CASE("A skin is bought, worn, and taken off again") {
    Outfitter player;
    DataUtility::AddData({int(UnitType::Zizovu), 1, ItemType::Hero}, "test", true);
    auto zizovu = [] { return PlayerSave().UnitRoamingData().GetUnit(UnitType::Zizovu); };
    auto power = [] { return GameData::Instance().GetCalculateUnit(UnitType::Zizovu)->GetPower(); };
    int powerBefore = power();
    player.Open(PanelType::PanelSkin, UnitType::Zizovu);
    TapListCell(player, "skins", 1);
    player.play.SavePictures("Skin");
    player.Tap("buttonIAP");
    while (player.Top() != PanelType::PanelSkin) player->CloseTopPanel(true);
    player.Tap("buttonEquiped");
    CHECK(power() > powerBefore);
    player.Restart();
    CHECK(zizovu()->GetCostumeSkin() == "costume/skin_320000");

    player.Open(PanelType::PanelSkin, UnitType::Zizovu);
    TapListCell(player, "skins", 2);  // coming soon
    TapListCell(player, "skins", 0);
    player.Tap("buttonEquiped");
    CHECK(zizovu()->GetOrCreateSkin(SkinType::Costume).idEquiped == 0);
}

TEST_CASE("The radar chart follows its stats, clockwise from the upper left") {
    Harness play;
    UI_StatsRadarChart& chart = SceneObject::Make("Chart").Add<UI_StatsRadarChart>();
    auto stats = std::make_shared<Stats>(12, 2, 5, -3, 7, 10);
    chart.SetStats(stats);
    stats->IncreaseStatAmount(Stats::Type::Speed);
    const Vector2 corners[] = {{0, 0}, {-67.5f, 116.91f}, {13.5f, 23.38f}, {81, 0}, {0, 0}, {-47.25f, -81.84f}, {-135, 0}};
    for (size_t i = 0; i < 7; i++) {
        Vector2 miss = chart.GetMesh()[i].position - corners[i];
        CHECK(std::hypot(miss.x, miss.y) < 0.02f);
    }
}

TEST_CASE("A hero who is bought on the hero screen loses his offers and gets the skin button") {
    Outfitter player;
    player.Open(PanelType::PanelHero);
    TapListCell(player, "heros", int(UnitType::Leonard));
    CHECK(!player.Find("buttonSkin").IsActive());
    player.Tap("buttonIAP");
    while (player.Top() != PanelType::PanelHero) player->CloseTopPanel(true);
    CHECK((player.Find("buttonSkin").IsActive() && !player.Find("buttonIAP").IsActive()));
    player.Restart();
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Leonard));
}

TEST_CASE("Zizovu cannot be bought during her pre-order") {
    Outfitter player;
    EventHero4UserData& event = PlayerSave().EventOnlineRoamingData().eventHero4UserData;
    event.isOpenEvent = true;
    event.startTime = GameSetup::Time().NowInSeconds() + 3600;
    player.Open(PanelType::PanelHero);
    TapListCell(player, "heros", int(UnitType::Zizovu));
    CHECK(player.Find("goLockButton").IsActive());
    player.Find("buttonIAP").Get<Button>()->Click();
    player.play.Run(1);
    CHECK(!PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Zizovu));
}
