/*
 * Presses the buttons of the developer panel and the test panel, and checks that each one changes
 * the game as expected. DevGame starts the game in a chosen scene and finds controls by path. The
 * buttons are listed as DevPress rows, which PressAll works through in order: open the page,
 * prepare, measure, click, measure again. The rows of one list share a running game, so many of
 * them build on what earlier rows left behind, and moving one can break those after it.
 */
#include <fmt/ranges.h>

#include "engine/core/Clock.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/ui/DropDown.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextField.hpp"
#include "engine/ui/Toggle.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UIInputController.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/IUnitAI.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/config/units/UnitData.hpp"
#include "game/core/platform/GameLogin.hpp"
#include "game/core/text/Localization.hpp"
#include "game/devtools/LoadGame.hpp"
#include "game/devtools/TestManager.hpp"
#include "game/devtools/TestStatCanvas.hpp"
#include "game/devtools/UICheat.hpp"
#include "game/heroes/base/BaseHero.hpp"
#include "game/items/AccessoryItem.hpp"
#include "game/items/DataUtility.hpp"
#include "game/liveops/quests/AchievementManager.hpp"
#include "game/liveops/quests/DailyQuestManger.hpp"
#include "game/records/AccountRoamingData.hpp"
#include "game/records/AnalyticsRoamingData.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/liveops/AchivementRoamingData.hpp"
#include "game/records/liveops/CheckInRoamingData.hpp"
#include "game/records/liveops/EventOnlineRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/records/modes/DailyDungeonRoamingData.hpp"
#include "game/records/modes/TowerRoamingData.hpp"
#include "game/records/shop/GachaRoamingData.hpp"
#include "game/records/shop/ShopRoamingData.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Menu.hpp"
#include "tests/support/Support.hpp"

namespace {
// The game as the command "game test NAME" starts it: in the scene NAME, with the developer panel.
struct DevGame {
    // Members are built in this order and destroyed in reverse, so the log is the last to start
    // and the first to go.
    Harness play;
    StartedGame game;
    ExpectedLog log;

    // With no scene name, the menu is loaded through PanelLoading once the game has had two
    // seconds to start. The further 2.5 seconds let the scene settle, and an error logged by then
    // fails the test.
    explicit DevGame(const std::string& scene = "") {
        World::Clear();
        REQUIRE(LoadGame::OpenForTest(scene));
        play.Run(2);
        if (scene.empty()) PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(2.5);
        CHECK_MESSAGE(log.Errors() == 0, fmt::format("{}", fmt::join(log.lines, "\n")));
    }
    // The name of the test map lives in the shared GameData, so it would otherwise still be set
    // when the next test starts its game.
    ~DevGame() { GameData::Instance().mapTest.clear(); }

    // Searches the whole scene from its root and ends the test with the path as message if the
    // object is missing. The object must carry a T. It is static, so tests that have a Menu
    // instead of a DevGame can use it too.
    template <class T> static T& Part(const std::string& path) {
        SceneObject* found = SceneObject::Root().Find(path);
        REQUIRE_MESSAGE(found, path);
        return *found->Get<T>();
    }
    // Opens the page that contains the control, as a tester would have to.
    Button& Reach(const std::string& path) {
        // The tab buttons on the left and the pages on the right have the same order, so one index
        // serves both. A path may begin with the name of its page, which tells apart controls that
        // share a name, such as the buttonSet of cheatHero and that of cheatQuest.
        UICheat& panel = *UICheat::Instance();
        for (int page = 0; panel.gameObjectRights->Child(page); page++)
            if (SceneObject& each = *panel.gameObjectRights->Child(page); path.starts_with(each.name) || each.Find(path)) {
                panel.Refresh();
                panel.buttonShowCheat->Click();
                panel.buttonLefts->Child(page)->Get<Button>()->Click();
                play.Tick();
                // Cuts the page's name from the path: "cheatHero/buttonSet" becomes "buttonSet".
                // Without a slash, find returns npos, and npos + 1 wraps around to 0, so the whole
                // path is kept.
                return *each.Find(path.substr(path.find('/') + 1))->Get<Button>();
            }
        // No page has the control, so it must belong to the test panel. That panel's button is
        // clicked only while the group is closed, since the group may already be open from an
        // earlier row.
        TestManager& tests = Part<TestManager>("TestManager");
        if (!tests.groub->IsActive()) tests.buttonTest->Click();
        return *tests.groub->Find(path)->Get<Button>();
    }
    static void Type(const std::string& field, const char* text) { Part<TextField>(field).SetValue(text); }
    // Turns the option's text into its index. The option has to be in the list, because a missing
    // one would give the index just past the last.
    static void Pick(const std::string& list, const std::string& option) {
        DropDown& all = Part<DropDown>(list);
        all.Choose(int(std::ranges::find(all.options, option) - all.options.begin()));
    }
};

// One row of a button list. What the button should change is expressed as a number, and expected
// computes the number after the click from the one before it. The optional prepare brings the game
// into a state in which the click can make a difference.
struct DevPress {
    const char* button;
    std::function<double()> measure;
    std::function<double(double before)> expected;
    std::function<void()> prepare = [] {};
};
// The value is captured by copy, because the returned function runs long after this call has
// ended.
std::function<double(double)> Plus(double more) {
    return [=](double before) { return before + more; };
}
// Ignores the number from before the click. PressAll still compares the two, so a row whose value
// is already reached fails and needs a prepare step.
std::function<double(double)> Becomes(double value) {
    return [=](double) { return value; };
}
std::function<double(double)> Times(double factor) {
    return [=](double before) { return before * factor; };
}

// Clicks the buttons in the order of the list, on the same running game.
void PressAll(DevGame& dev, const std::vector<DevPress>& presses) {
    for (const DevPress& press : presses) {
        INFO(std::string(press.button));
        // The page is opened before prepare runs, because Reach refreshes the panel, and prepare
        // may type into its fields or pick from its lists.
        Button& button = dev.Reach(press.button);
        press.prepare();
        // The listener is set again, since a button may have replaced it.
        Log::listener = [&](const Log::Line& line) { dev.log.lines.push_back(line.text); };
        double before = press.measure(), expected = press.expected(before);
        // Without this check, a button that does nothing would pass whenever the game already had
        // the expected value.
        CHECK(before != expected);
        button.Click();
        // The comparison is approximate because values such as a doubled damage or a health of
        // 1e19 are floating point numbers.
        CHECK(press.measure() == doctest::Approx(expected));
    }
}
}  // namespace

// Wraps an expression in a function, so that it is evaluated afresh before and after the click. A
// condition becomes 1 or 0, which lets Becomes(true) work. Locals are captured by reference and
// have to outlive the list.
#define OF(...) [&]() -> double { return double(__VA_ARGS__); }
// Wraps the statements that prepare a row. They run when the row's turn comes and not while the
// list is being built.
#define AFTER(...) [&] { __VA_ARGS__; }

TEST_CASE("An ordinary build has no developer panel until a tester receives the item for it") {
    Menu menu;
    CHECK(!SceneObject::Root().Find("UICheat"));
    // This item unlocks heroes but leaves the panel hidden. The panel appears with the UnlockTest
    // item below.
    DataUtility::AddData(BaseItem(1, ItemType::UnlockAll), "test", false);
    CHECK(PlayerSave().UnitRoamingData().IsUnlockHero(UnitType::Aasmund));
    CHECK(!UICheat::Instance()->IsActive());
    DataUtility::AddData(BaseItem(1, ItemType::UnlockTest), "test", false);
    menu.Tap("buttonShowCheat");
    CHECK(UICheat::Instance()->gameObjectRights->Child(4)->IsActive());
    menu.play.SavePictures("devGeneral");
    menu.Tap("TabBattle");
    // The tab of the open page cannot be pressed, which is how the test sees that the battle page
    // is showing.
    CHECK(!DevGame::Part<Button>("TabBattle").interactable);
    CHECK(DevGame::Part<DropDown>("dropdownHero").options.size() == 7);
    CHECK(DevGame::Part<DropDown>("dropdownEnemy").options.front() == "Darirav_Arbalist");
    menu.play.SavePictures("devBattle");
    // There is no battle in the menu, so these taps have nothing to act on. The game just has to
    // survive them.
    for (const char* needsBattle : {"buttonOneHitHero", "buttonSpawnEnemy", "toggleCooldownHero"}) menu.Tap(needsBattle);
    DataUtility::AddData(BaseItem(1, ItemType::UnlockHideUI), "test", false);
    CHECK(!UICheat::Instance()->buttonShowCheat->IsActive());
}

TEST_CASE("Every button of the developer panel that works in the menu") {
    DevGame dev;
    // This helper and those below look their record up at each call. Several buttons clean the
    // save, and a reference kept from before might no longer be the record that the save holds.
    auto hero = []() -> UnitUserData& { return *PlayerSave().UnitRoamingData().GetUnit(UnitType::Zedivi); };
    // Stage ids count from zero within the first map.
    auto stage = [](int id, ChapterMode mode = ChapterMode::Normal) -> StageUserData& {
        return PlayerSave().CampaignRoamingData().GetOrCreateMap(0).GetOrCreateChapterMode(mode).GetStage(id);
    };
    auto pass = [](BattlePassType type) { return PlayerSave().ShopRoamingData().GetBattlePass(type).GetCurrentLevel().point; };
    auto wallet = []() -> CurrencyRoammingData& { return PlayerSave().CurrencyRoammingData(); };
    auto worn = [] { return PlayerSave().AccessoryRoamingData().GetEquipmentEquiped(UnitType::Zedivi); };
    auto pieces = [] { return PlayerSave().AccessoryRoamingData().GetEquipments().size(); };
    // Returns a reference, as checkIn does, so that a row can set the value in its prepare step as
    // well as measure it.
    auto dungeon = []() -> auto& { return PlayerSave().DailyDungeonRoamingData().GetOrCreateDungeons({}); };
    auto checkIn = []() -> auto& { return PlayerSave().CheckInRoamingData().timeClaim; };
    auto shows = [](PanelType type) { return MenuManager::Instance()->IsShowing(type); };
    // Serves as the prepare step of rows that follow a button which loads a scene, so that the
    // load is over before the next click.
    auto finishLoad = [&] { dev.play.Run(2); };
    // Taken from the configuration, so the test does not depend on a fixed id. The string is a
    // local because its characters are typed into a field later, while the rows run.
    std::string firstPiece = std::to_string(BaseData::Instance().AccessoryData().equipments[0]->id);

    // The order of the rows matters. The speed buttons take the scale from 1 to 4, back to 1, on
    // to 11 and back to 1. The first campaign press gives two stars to stage 3, a sum of 2; the
    // second, with 4 as last stage, gives 2 + 2 and a completed quest, so 5. NextDay leaves the
    // clock alone and moves the claim time back by 86400 seconds. UnlockAll follows a cleaned
    // save, so the 43 points of hero level and stage stars all come from that press.
    PressAll(dev,
             {
                 {"Speedx10", OF(Clock::scale), Becomes(4)},
                 {"TimeScaleChange", OF(Clock::scale), Becomes(1)},
                 {"TimeScaleChange", OF(Clock::scale), Becomes(11)},
                 {"Speedx10", OF(Clock::scale), Becomes(1)},
                 {"UnlockLog", OF(Log::isShown), Becomes(true), AFTER(dev.game.Setup().SetShowLog(false))},
                 {"UnlockCheat", OF(GameSetup::IsTest()), Becomes(true), AFTER(dev.game.Setup().SetIsTest(false))},
                 {"HideAll", OF(UICheat::Instance()->buttonShowCheat->IsActive()), Becomes(false)},
                 {"ShowEmail", OF(shows(PanelType::PanelEmail)), Becomes(true)},
                 {"ShowRating", OF(shows(PanelType::PopupRating)), Becomes(true)},
                 {"ShowUnlockFeature", OF(shows(PanelType::PopupUnlockFeature)), Becomes(true)},
                 {"ShowExtendSetting", OF(shows(PanelType::PopupExtendSetting)), Becomes(true)},
                 {"SkipTutorial", OF(PlayerSave().SettingRoammingData().completeTutorial), Becomes(true),
                  AFTER(PlayerSave().SettingRoammingData().completeTutorial = false)},
                 {"UnlockHeros", OF(PlayerSave().UnitRoamingData().GetUnitUnlock().size()), Becomes(5)},
                 {"AddLevel", OF(hero().level), Plus(1)},
                 {"AddExp", OF(hero().level), Plus(1)},
                 {"cheatHero/buttonSet", OF(hero().exp), Plus(3), AFTER(dev.Type("inputFieldExp", "3"))},
                 {"AddLevelAccount", OF(pass(BattlePassType::Account)), Plus(5)},
                 {"AddLevelSkill", OF(hero().GetActiveSkill(0).level),
                  Becomes(std::min(10, hero().GetLocalData()->skillsData.GetSkillData(0).levelMax))},
                 {"AddNumberGacha", OF(PlayerSave().GachaRoamingData().premiumTicket), Plus(50)},
                 {"UnlockFloorTower", OF(PlayerSave().TowerRoamingData().floorAvailable), Plus(1)},
                 {"UnlockFloorTowerx10", OF(PlayerSave().TowerRoamingData().floorAvailable), Plus(10)},
                 {"AddKeyDungeon", OF(dungeon().numberKey + dungeon().numberKeyPaid), Becomes(3),
                  AFTER(dungeon().numberKey = dungeon().numberKeyPaid = 0)},
                 {"AddSuvivalStamina", OF(PlayerSave().EventOnlineRoamingData().survivalUserData.stamina), Plus(10)},
                 {"AddBattlePassPoint", OF(pass(BattlePassType::Campaign2)), Plus(3)},
                 {"AddPointHeroPath", OF(pass(BattlePassType::Hero4)), Plus(100)},
                 {"AddPointQuestBattlePass", OF(pass(BattlePassType::Quests)), Plus(900)},
                 {"CompleteDailyQuest", OF(DailyQuestManger::Instance().CanClaimQuests()), Becomes(true),
                  AFTER(DailyQuestManger::Instance().ClaimAll(false))},
                 {"CleanAchievement", OF(PlayerSave().AchivementRoamingData().quests.empty()), Becomes(true)},
                 {"cheatQuest/buttonSet", OF(AchievementManager::Instance().CanClaimQuests()), Becomes(true),
                  AFTER(while (!AchievementManager::Instance().ClaimAll(false).empty()) {} dev.Pick("cheatQuest/Row0/dropdown",
                                                                                                    "Has1CharacterLevel");
                        dev.Type("cheatQuest/Row0/inputField", "90"))},
                 {"cheatCampaign/buttonSet", OF(stage(3).star + stage(4).star), Becomes(2),
                  AFTER(dev.Type("inputFieldStageStart", "3"); dev.Type("inputFieldStar", "2"))},
                 {"cheatCampaign/buttonSet", OF(stage(3).star + stage(4).star + stage(3).IsCompleteQuests()[1]), Becomes(5),
                  AFTER(dev.Type("inputFieldStageEnd", "4"))},
                 {"UnlockAllMap", OF(stage(14, ChapterMode::Nightmare).star), Becomes(3)},
                 {"CleanCampaign", OF(stage(14).star), Becomes(0)},
                 {"buttonMoney", OF(wallet().gold), Plus(70),
                  AFTER(dev.Pick("dropdownMoney", "Coin"); dev.Type("inputFieldMoney", "70"))},
                 {"buttonResource", OF(pieces()), Plus(3),
                  AFTER(dev.Pick("dropdownResouceType", "Equipment"); dev.Type("inputFieldResourceId", firstPiece.c_str());
                        dev.Type("inputFieldResourceQuantity", "3"))},
                 {"AddLevelEquipment", OF(worn().at(0)->level), Plus(5),
                  AFTER(auto& owned = PlayerSave().AccessoryRoamingData();
                        owned.Equip(*owned.GetEquipments().back(), UnitType::Zedivi))},
                 {"ClearEquipment", OF(pieces()), Becomes(0)},
                 {"buttonLanguageVI", OF(Localization::Language() == "Japanese"), Becomes(true)},
                 {"buttonLanguageEN", OF(Localization::Language() == "English"), Becomes(true)},
                 {"NextDay", OF(checkIn()), Plus(-86400), AFTER(checkIn() = GameSetup::Time().NowInSeconds())},
                 {"buttonNextDay", OF(checkIn()), Plus(-86400), AFTER(checkIn() = GameSetup::Time().NowInSeconds())},
                 {"AddAll", OF(wallet().gem), Plus(5000)},
                 {"buttonCleanData", OF(hero().level), Becomes(0)},
                 {"UnlockAll", OF(hero().level + stage(14).star), Becomes(43), finishLoad},
                 {"OnlyCleanData", OF(hero().level + PlayerSave().SettingRoammingData().completeTutorial), Becomes(0)},
                 {"TestRandomNormal", OF(dev.log.Has("Rate Common: ")), Becomes(true), AFTER(dev.log.lines.clear())},
                 {"TestRandomPremium", OF(dev.log.Has("Rate Epic: ")), Becomes(true), AFTER(dev.log.lines.clear())},
                 {"TestRandomSkull", OF(dev.log.Has("Rate Legendary: ")), Becomes(true), AFTER(dev.log.lines.clear())},
                 {"RandomDrop", OF(dev.log.Has("0-Nightmare: Common: ")), Becomes(true)},
                 {"LogIAPIndex", OF(dev.log.Has("\n78: ")), Becomes(true)},
                 {"PlayGame", OF(Scenes::IsLoading()), Becomes(true)},
                 {"CleanDataSkipTut", OF(Scenes::IsLoading() && PlayerSave().SettingRoammingData().completeTutorial),
                  Becomes(true), finishLoad},
                 {"CleanData", OF(PlayerSave().SettingRoammingData().completeTutorial), Becomes(false), finishLoad},
             });
    // The last row, CleanData, has set the tutorial back to unfinished. Once the load is over, the
    // game has to be in the tutorial battle, as for a new player.
    finishLoad();
    CHECK(BattleManager::Instance()->isPlayingTutorial);

    int64_t gold = wallet().gold;
    // An amount that is not a number must leave the gold as it was.
    dev.Type("inputFieldMoney", "7x");
    dev.Reach("buttonMoney").Click();
    CHECK(wallet().gold == gold);

    // Static, so that the listener and the condition below can use it without capturing anything,
    // and so that it outlives this test if the listener does.
    static int answers;
    answers = 0;
    // The listener has to be in place before the click, or a quick answer could be missed.
    GameLogin::UserLoginSucceeded += {*UICheat::Instance(), [](UICheat&) { answers++; }};
    dev.Reach("LoginGoogle").Click();
    CHECK(dev.play.RunUntil([] { return answers > 0; }, 5));
}

TEST_CASE("Every button of the developer panel and of the test panel that works in battle") {
    DevGame dev("Map_test");
    REQUIRE(BattleManager::Instance());
    // These references belong to the scene that is loaded now. They serve until the first
    // ReloadScene below and not after it.
    UnitManager& units = *UnitManager::Instance();
    BaseHero& hero = *BattleManager::Instance()->player.As<BaseHero>();
    // The enemy that was spawned last, looked up at each call. It needs at least one enemy, since
    // an empty list would give the index -1.
    auto enemy = [&]() -> DynamicUnit& { return units.GetEnemies()[units.GetEnemies().Count() - 1]; };
    // Removes what earlier rows did to the hero. AddEffect leaves him stunned, for example, so
    // btnStun could change nothing without this.
    auto cure = [&] { hero.RemoveAllEffect(); };
    CHECK(units.units.Count() == 1);

    // The first row spawns the enemy that the later ones act on, and measures -1 until it exists.
    // The second spawn starts from health 1 and one enemy, a sum of 2, and expects 3: two enemies,
    // the new one with health 1 as well, so the one-hit button also reaches enemies spawned later.
    // btnAddHealth finds the hero at health 1 with a maximum of 1e6 and ends at 1,010,000, so it
    // fills him up before adding. The smaller of two healths proves that the last immortality
    // button reaches both sides.
    PressAll(dev,
             {
                 {"buttonSpawnEnemy", OF(units.GetEnemy(UnitType::Darirav_Arbalist) ? enemy().Level() : -1), Becomes(7),
                  AFTER(dev.Type("inputFieldLevelEnemy", "7"))},
                 {"buttonImmortalHero", OF(hero.Health()), Plus(10000)},
                 {"buttonImmortalEnemy", OF(enemy().Health()), Plus(10000)},
                 {"buttonOneHitEnemy", OF(enemy().Health()), Becomes(1)},
                 {"buttonOneHitAllEnemy", OF(enemy().Health()), Becomes(1), AFTER(enemy().SetHealth(50))},
                 {"buttonSpawnEnemy", OF(enemy().Health() + units.GetEnemies().Count()), Plus(1)},
                 {"buttonOneHitHero", OF(hero.Health()), Becomes(1)},
                 {"Unitx1000", OF(hero.MaxHealth()), Becomes(1e6)},
                 {"btnAddHealth", OF(hero.Health()), Becomes(1e6 + 10000)},
                 {"DamageX2", OF(enemy().Damage()), Times(2)},
                 {"ShowLog", OF(dev.log.Has(hero.Name() + " (")), Becomes(true)},
                 {"toggleCooldownHero", OF(hero.GetSkillActive(0)->cooldown + hero.DashColdown()), Becomes(0)},
                 {"ToggleCanShowStatsEnemy", OF(UIInputController::ToggleCanShowStatsEnemy), Becomes(true)},
                 {"buttonSpawnHero", OF(units.GetHeros().Count()), Plus(1)},
                 {"buttonImmortalEnemyForever", OF(std::min(enemy().Health(), hero.Health())), Becomes(1e19)},
                 {"AddEffect", OF(hero.IsStatus(StatusType::Stun)), Becomes(true)},
                 {"btnStun", OF(hero.IsStatus(StatusType::Stun)), Becomes(true), cure},
                 {"btnSilent", OF(hero.IsStatus(StatusType::Silent)), Becomes(true), cure},
                 {"btnBurn", OF(hero.effects.Count()), Plus(1), cure},
                 {"btnSlow", OF(hero.MoveSpeed()), Times(0.5), cure},
                 {"btnGetHit", OF(enemy().canDoHit), Becomes(true), AFTER(enemy().canDoHit = false)},
                 {"btnShowStats", OF(TestStatCanvas::Instance()->content->IsActive()), Becomes(true)},
                 {"btnAutoAdd", OF(dev.Part<TestManager>("TestManager").autoAddGo->IsActive()), Becomes(true)},
                 {"buttonEnableAI", OF(hero.unitAI && hero.unitAI->canAI), Becomes(true)},
                 {"btnSpeed", OF(Clock::scale), Becomes(3)},
                 {"btnSpeed", OF(Clock::scale), Becomes(5)},
                 {"btnSpeed", OF(Clock::scale), Becomes(1)},
             });
    UICheat::Instance()->Refresh();
    dev.play.Run(3);
    dev.play.SavePictures("devMap");
    // The hero's health is 1e19 by now, so the label shows its upper limit of nine digits instead
    // of the real value.
    CHECK(dev.Part<Label>("healthText").text == "999999999/999999999");

    // Each result can be reached from two buttons, one without and one with the prefix "button". A
    // defeat first offers a revival, so its popup is what has to appear.
    for (auto [button, result] : {std::pair{"Victory", PanelType::PanelVictory},
                                  {"buttonVictory", PanelType::PanelVictory},
                                  {"Defeat", PanelType::PopupRevive},
                                  {"buttonDefeat", PanelType::PopupRevive}}) {
        INFO(std::string(button));
        dev.Reach(button).Click();
        CHECK(dev.play.RunUntil([result = result] { return MenuManager::Instance()->IsShowing(result); }, 10));
        // Starts a fresh battle, so that the next result does not come on top of this one. The
        // hero is then taken from BattleManager again, because the earlier reference belongs to
        // the scene that was replaced.
        PanelLoading::Instance()->ReloadScene();
        dev.play.Run(2.5);
        CHECK(BattleManager::Instance()->player->Health() > 1);
    }
    // When ShowLog was pressed, the units were the hero and two spawned enemies. The second hero
    // came later in the list.
    CHECK_MESSAGE(dev.log.Errors() == 3, fmt::format("{}", fmt::join(dev.log.lines, "\n")));  // from ShowLog: one for each unit
}

TEST_CASE("The battle page reaches enemy heroes, and survives a hero that has no template") {
    DevGame dev("Map_test");
    UnitManager& units = *UnitManager::Instance();
    DynamicUnit& hero = *BattleManager::Instance()->player;
    DynamicUnit& rival = *units.SpawnHeroAI(UnitType::Leonard, {8, hero.Position().y}, nullptr, TeamType::Enemy);
    // Without its AI the rival stands still and does not fight, so nothing but the buttons should
    // change the values measured here.
    rival.unitAI->SetEnabled(false);
    // The first expected value is computed while the list is built, from the hero's health before
    // any button is pressed. The second row then raises the same maximum to 1e19.
    PressAll(dev,
             {{"buttonImmortalEnemy", OF(rival.MaxHealth()), Becomes(hero.Health() + 10000)},
              {"buttonImmortalEnemyForever", OF(rival.MaxHealth()), Becomes(1e19)}});

    // The page is opened before the hero is picked, in the same order as in PressAll, because
    // Reach refreshes the panel.
    Button& spawn = dev.Reach("buttonSpawnHero");
    dev.Pick("dropdownHero", "Goro");
    spawn.Click();
    // Still the hero and his rival: with no template for the chosen hero, the click adds no unit.
    CHECK(units.units.Count() == 2);
}

TEST_CASE("A hero that was handed to the AI still sets off map zones") {
    DevGame dev("Map_1_Stage_4");
    // Hands the player's hero to the AI. The two seconds that follow let it take over before he is
    // moved.
    dev.Reach("buttonEnableAI").Click();
    dev.play.Run(2);
    // Puts the hero at the place directly, so the test does not depend on where the AI would walk.
    // The second after it gives the zone time to notice him.
    BattleManager::Instance()->player->Get<UnitWalls>()->PlaceAt({30, 0.1f});
    dev.play.Run(1);
    CHECK(UnitManager::Instance()->GetEnemy(UnitType::Davadezu));  // the hero has touched the zone that calls her
}

TEST_CASE("A stage is opened by its name") {
    // Refused are an empty name, a real scene that is no stage, a stage number that is too high, a
    // map number below 1 and a name with a letter after its number.
    for (const char* unknown : {"", "BattleScene", "Map_1_Stage_16", "Map_0_Stage_1", "Map_1_Stage_5x"})
        CHECK(!LoadGame::CanOpen(unknown));
    CHECK(LoadGame::CanOpen("Map_1_Stage_5"));
    DevGame dev("Map_1_Stage_5");
    // Names count stages from one and the game counts them from zero, so Stage_5 has the id 4.
    CHECK(BattleStartData::Instance().StageID() == 4);
    CHECK(BattleManager::Instance()->isPlaying);
    // Shows that the stage's own map was loaded, with enemies to spawn, and not just its number
    // set.
    CHECK(!MapController::Instance()->spawnEnemies.IsEmpty());
}

#undef OF
#undef AFTER
