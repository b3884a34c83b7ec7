/*
 * Checks the interactive parts of battle maps: trigger zones, scenery, breakable things, spawn
 * lists, talks and cameras. Many cases write a small template as text, start a battle, copy the
 * template into the scene and put it at the hero or the hero at it. World::Run then advances
 * simulated time, and the checks read what the zone, the units or the managers have become. The
 * managers are reached through static instances, so loops that need a fresh state build a new
 * battle in every round. Run times are matched to the delays and speeds written in the templates,
 * so the two have to be changed together.
 */
#include "engine/drawing/Visual.hpp"
#include "engine/skeleton/SkeletonAnimation.hpp"
#include "engine/ui/Widget.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/camera/CameraController.hpp"
#include "game/battle/hud/BattleSceneManager.hpp"
#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/battle/map/BaseListSpawn.hpp"
#include "game/battle/map/MapController.hpp"
#include "game/battle/map/SpawnUnitData.hpp"
#include "game/battle/triggers/ToolMapMoveUnit.hpp"
#include "game/combat/movement/UnitWalls.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/modes/StageData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/modes/MapUserData.hpp"
#include "game/ui/MenuManager.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Battlefield.hpp"

TEST_CASE("Ways close behind the hero, and rooms show themselves while he is inside") {
    struct Case {
        std::string trigger, part, seen;  // opacity of the part before the hero's visit, during it and after it
    };
    // The three numbers belong to the three stops of the hero below. A plain PortalBlock is absent
    // until the visit and stays from then on, while blockType=End has it there from the start. A
    // ShowRoom cover goes away during the visit and returns after it; autoHide=true already hides
    // it before the visit, and IsDisable=true keeps it away afterwards.
    for (const Case& each : {
             Case{"PortalBlock", "block + SkeletonAnimation skeleton=Test/Any", "0 1 1 "},
             Case{"PortalBlock blockType=End", "block + SkeletonAnimation skeleton=Test/Any", "1 1 1 "},
             Case{"ShowRoom", "cover + SpriteRenderer", "1 0 1 "},
             Case{"ShowRoom autoHide=true", "cover + SpriteRenderer", "0 0 1 "},
             Case{"ShowRoom IsDisable=true minColor=FFFFFFFF", "cover + SpriteRenderer", "1 0 0 "},
         }) {
        CAPTURE(each.trigger);
        Battlefield field(
            {{"Enemy/0500_Dummy.txt", "0500_Dummy + DynamicUnit\n  Model + SkeletonAnimation skeleton=Test/Any"},
             {"Test/Zone.txt", "Zone layer=14 + BoxCollider size=[2 9] isTrigger=true + " + each.trigger + "\n  " + each.part}});
        BattleManager& battle = SceneObject::Make("Battle").Add<BattleManager>();
        // The manager is here to say who the player is; disabled, it does not run a battle of its
        // own.
        battle.SetEnabled(false);
        // Spawned as a Dummy, for which the field has a template, and relabelled afterwards, so
        // that no real hero has to be loaded.
        DynamicUnit& hero = field.Spawn(UnitType::Dummy, TeamType::Ally, {8, 0});
        hero.unitType = UnitType::Zedivi;  // rooms react to heroes only
        battle.player = hero;
        SceneObject& zone = Templates::Copy(*Templates::Load("Test/Zone"));
        std::string seen;
        // The zone is two wide and stands at the origin, so x = 8 is outside and x = 0 inside.
        for (float x : {8, 0, 8}) {
            hero.SetPosition({x, 0});
            World::Run(0.6);
            auto* part = zone.GetInChildren<Visual>();
            // An inactive part counts as 0 whatever its colour says. The opacity is printed
            // unrounded, so a fade still under way after 0.6 seconds would give a fraction and
            // fail the comparison.
            seen += fmt::format("{} ", part->IsActive() ? part->color.a : 0);
        }
        CHECK(seen == each.seen);
    }
}

TEST_CASE("Zones react to the player's hero, and to nobody else") {
    // One battle serves all the triggers, so whatever a round starts has to be over before the
    // next one begins.
    Battle battle({.stage = 0});
    int count = 0;
    for (std::string trigger :
         {"MapBound boundType=TriggerCollider", "TriggerBattleTitle", "TriggerCamera timeDelayShowNearCamera=0.1",
          "TriggerHUD timeShowCutScene=0.1", "TriggerCutscene timeShowCutScene=0.1"}) {
        CAPTURE(trigger);
        std::string name = fmt::format("Zone{}", ++count), reacts;  // unique, since templates are cached by name
        TestFiles files({{"Test/" + name + ".txt", name + " layer=14 + BoxCollider size=[2 9] isTrigger=true + " + trigger}});
        // Each visitor misses the condition in a different way: a hero on the right side who is
        // not the player, a hero on the enemy side, and an ordinary enemy.
        for (auto [team, type] : {std::pair(TeamType::Ally, UnitType::Zedivi),
                                  {TeamType::Enemy, UnitType::Zedivi},
                                  {TeamType::Enemy, UnitType::Dummy}}) {
            // Nine to the side keeps the player himself out of the zone, which reaches one to
            // either side of its centre.
            Vector2 place = battle->player->Position() + Vector2(9, 0);
            DynamicUnit& visitor = *UnitManager::Instance()->SpawnUnit(team, UnitType::Dummy, place);
            visitor.unitType = type;
            SceneObject& zone = Templates::Copy(*Templates::Load("Test/" + name));
            zone.SetPosition(place);
            World::Run(0.2);
            // A zone that has reacted switches itself off, so being inactive is the sign of a
            // reaction, written as 1.
            reacts += zone.IsActive() ? "0 " : "1 ";
            visitor.Object().Destroy();
            zone.Destroy();
        }
        // The fourth digit comes from a fresh copy placed on the player. Without this round, a
        // trigger that never reacts at all would pass too.
        SceneObject& zone = Templates::Copy(*Templates::Load("Test/" + name));
        zone.SetPosition(battle->player->Position());
        World::Run(0.2);
        reacts += zone.IsActive() ? "0" : "1";
        zone.Destroy();
        // Lets the delays of 0.1 seconds run out before the next trigger uses the same battle.
        World::Run(1);
        CHECK(reacts == "0 0 0 1");
    }
}

TEST_CASE("Somebody of the scenery walks one way, or to and fro") {
    for (bool isLooped : {false, true}) {
        TestFiles files({{"Test/Walk.txt",
                          std::string("Walk + ToolMapMoveUnit speed=2 DelayActive=1 IsFlip=true isloopp=") +
                              (isLooped ? "true" : "false") + "\n  go\n  Start\n  End position=[4 0]"}});
        Scene scene;
        // The component sits on the root, but its child "go" is what moves. Start and End are
        // siblings of it, so its local position can be compared with theirs directly.
        SceneObject& walker = *Templates::Copy(*Templates::Load("Test/Walk")).Find("go");
        // DelayActive=1 keeps the walker hidden for the first second; 0.9 seconds is just short of
        // that.
        World::Run(0.9);
        CHECK_FALSE(walker.IsActive());
        World::Run(1.1);
        // Two seconds have passed, one of them walking at speed 2, which makes 2. The epsilon of
        // doctest is relative to one plus the value, so 0.05 allows about 0.15 here.
        CHECK(walker.LocalPosition().x == doctest::Approx(2).epsilon(0.05));
        World::Run(2.1);  // if looped, it has walked back two metres
        // After about three seconds of walking, the four metres to End are done in either case.
        // One variant has stopped there at 4, the other is on its way back near 2.
        CHECK(walker.LocalPosition().x == doctest::Approx(isLooped ? 2 : 4).epsilon(0.05));
        CHECK(walker.LocalScale().x == -1);
    }
}

TEST_CASE("Somebody of the scenery plays a last animation, tells of it and is gone") {
    // End lies 90 away, so the walker cannot arrive during the test and is still moving when its
    // last animation is asked for.
    Battlefield field(
        {{"Test/Walk.txt",
          "Walk + ToolMapMoveUnit timeScale=2\n  go + SkeletonAnimation skeleton=Test/Any\n  Start\n  End position=[90 0]"}});
    ToolMapMoveUnit& walker = *Templates::Copy(*Templates::Load("Test/Walk")).Get<ToolMapMoveUnit>();
    const SkeletonAnimation& figure = *walker.go->Get<SkeletonAnimation>();
    World::Run(0.1);
    CHECK(figure.Current().Name() == "move");
    // The lambda has no captures, so the flag needs static storage. A static keeps its value
    // between runs of the case, hence the separate reset.
    static bool isOver;
    isOver = false;
    walker.SetAnimationDisable("die", [] { isOver = true; });
    CHECK(figure.Current().Name() == "die");
    // The template walks with timeScale=2, but the last animation has to play at normal speed. At
    // double speed it would be over after about 1.8 seconds and the check at 3.4 would fail.
    CHECK(figure.timeScale == 1);
    // The two runs enclose the end of the animation between 3.4 and 3.6 seconds: the callback must
    // not come early, and the walker must be gone once it has come.
    World::Run(3.4);
    CHECK_FALSE(isOver);
    World::Run(0.2);
    CHECK(isOver);
    CHECK_FALSE(walker.IsActive());
}

TEST_CASE("A battle's controls make room for a while, and a title is announced") {
    // The title zone is a child of the HUD zone, so placing the one on the player sets off both at
    // the same spot.
    TestFiles files({{"Test/Show.txt",
                      "Show layer=14 + BoxCollider size=[2 9] isTrigger=true + TriggerHUD timeShowCutScene=2\n"
                      "  Title layer=14 + BoxCollider size=[2 9] isTrigger=true + TriggerBattleTitle"}});
    Battle battle({.stage = 0});
    // The controls need some time to appear at the start; the check that follows makes sure that
    // their later absence is the trigger's doing.
    World::Run(3);
    REQUIRE(battle->isShowHUD);
    DynamicUnit& champion =
        *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, battle->player->Position() + Vector2(9, 0));
    // The class is set before the health event goes out, so that whoever handles the event already
    // sees a mini boss.
    champion.classType = UnitClassType::MiniBoss;
    BattleEventManager::UpdateHealthEnemy(champion);
    Templates::Copy(*Templates::Load("Test/Show")).SetPosition(battle->player->Position());
    // With timeShowCutScene=2 the controls are still away after 1 second and back after 2.5.
    World::Run(1);
    CHECK_FALSE(battle->isShowHUD);
    CHECK(BattleSceneManager::Instance()->battleTitle->textTitle->text == "Darirav, the Vicious Imperator");
    World::Run(1.5);
    CHECK(battle->isShowHUD);
    CHECK(BattleSceneManager::Instance()->bossHealth->value == 1);  // the champion's bar is still full
}

TEST_CASE("A boss shows himself, until the player has seen enough") {
    TestFiles files(
        {{"Test/Throne.txt", "Throne layer=14 + BoxCollider size=[2 9] isTrigger=true + TriggerCutscene timeShowCutScene=4"}});
    for (bool isSkipped : {false, true}) {
        CAPTURE(isSkipped);
        Battle battle({.stage = 14});
        // Three things have to change together: while the boss camera is on, the controls are
        // hidden and the enemies stand still, and afterwards all of it is reversed. Every call
        // checks this agreement and returns which side holds.
        auto isWatching = [&] {
            bool isSeen = CameraController::Instance()->isUseCameraBoss;
            CHECK(isSeen != battle->isShowHUD);
            CHECK(isSeen != battle->canPlayEnemy);
            return isSeen;
        };
        Templates::Copy(*Templates::Load("Test/Throne")).SetPosition(battle->player->Position());
        World::Run(1);
        CHECK(isWatching());
        CHECK(UICutSceneBoss::Instance()->textName->text == "Goblin King");
        // The scene lasts 4 seconds. Skipped after 1, it must be over at 2, while the unskipped
        // one still runs then; at 5 seconds both have ended.
        if (isSkipped) UICutSceneBoss::Instance()->buttonSkip->OnClick();
        World::Run(1);
        CHECK(isWatching() != isSkipped);
        World::Run(3);
        CHECK_FALSE(isWatching());
    }
}

// Holds a key down for a stretch of simulated time. Input is dispatched after the press and again
// after the release, so both changes arrive at once. The world does not run after the release, so
// a caller who wants the outcome of a short press, such as a blow of 0.1 seconds, has to run it
// on.
static void Hold(Key key, double seconds) {
    Battle::Hold(key, true);
    Input::Dispatch();
    World::Run(seconds);
    Battle::Hold(key, false);
    Input::Dispatch();
}

TEST_CASE("Spikes throw the hero back once, and block the way until a blow has broken them") {
    Battle battle({.stage = 11});
    DynamicUnit& hero = *battle->player;
    // Stops the enemies, so that nothing but the spikes can throw or hold the hero.
    battle->SetCanPlayEnemy(false);
    World::Run(1);  // until the hero has appeared
    hero.Get<UnitWalls>()->PlaceAt({21, 0});
    Hold(Key::Right, 2);
    CHECK(hero.Position().x < 23);
    CHECK(SceneObject::Root().Find("tips")->layer == 7);
    World::Run(2);  // until the hero has got up
    // The second walk meets spikes that have already thrown him: he is held below 23.4 but no
    // longer knocked back.
    hero.SetPosition({22, 0});
    Hold(Key::Right, 1);
    CHECK_FALSE(hero.isKnocking);
    CHECK(hero.Position().x < 23.4f);
    // Same start and same walking time as before, with a blow in between. That he now gets past 24
    // shows that the spikes held him earlier, and not a lack of time.
    hero.SetPosition({22, 0});
    Hold(Key::Attack, 0.1);
    World::Run(1);
    Hold(Key::Right, 1);
    CHECK(hero.Position().x > 24);
}

TEST_CASE("A blow finds the hidden treasure of a stage, once") {
    Battle battle({.stage = 4});
    World::Run(1);  // until the hero has appeared
    // A short press to the left turns the hero towards the hiding place without taking him far.
    Hold(Key::Left, 0.1);
    // The ended battle has to come first. A find sets hideCheat, and nothing here resets it, so in
    // the other order the check for an ended battle could not hold.
    for (bool isEnded : {true, false}) {
        battle->isEnded = isEnded;
        for (int blow = 0; blow < 3; blow++) {
            Hold(Key::Attack, 0.1);
            World::Run(0.6);
        }
        CHECK_MESSAGE(!GameData::Instance().hideCheat == isEnded, "after the victory, nothing would pay it");
    }
    const Widget& banner = *SceneObject::Root().Find("hiddenTreasure")->Get<Widget>();
    CHECK(banner.opacity > 0);
    MenuManager::Instance()->ShowPanel(PanelType::PopupPause);
    // Four seconds under the menu must not use up the banner's time: it is invisible meanwhile and
    // shows again once the menu has closed.
    World::Run(4);
    CHECK(banner.opacity == 0);  // no banner stands over a menu
    MenuManager::Instance()->HidePanel(PanelType::PopupPause);
    World::Run(0.4);
    CHECK(banner.opacity > 0);
    // Marks the treasure of this stage as already paid. A chest copied after that has to switch
    // itself off, which is what keeps the find to a single time.
    BattleStartData::Instance().GetCurrentStageUserData().rewardHideChest = true;
    SceneObject& next = Templates::Copy(*Templates::Load("MapGD/Chest"));
    World::Run(0.1);
    CHECK_FALSE(next.IsActive());
}

TEST_CASE("A blow breaks what a treasure lies under") {
    Battle battle({.stage = 1});
    World::Run(1);  // until the hero has appeared
    SceneObject& heap = *SceneObject::Root().Find("Hay");
    battle->player->SetPosition(heap.Position() - Vector2(1.2f, 0));
    Hold(Key::Attack, 0.1);
    World::Run(0.6);
    // The heap has two children for its two states; the blow switches the whole one off and the
    // contents on.
    CHECK_FALSE(heap.Find("whole")->IsActive());
    CHECK(heap.Find("inside")->IsActive());
}

// Copies a spawn list into the current scene and initialises it by hand, so that a test can use
// one without building a map around it. A battle has to be running before the call.
static BaseListSpawn& PlaceList(const char* path) {
    auto& list = Templates::Copy(*Templates::Load<BaseListSpawn>(path));
    list.Init();
    return list;
}

TEST_CASE("An enemy appears exactly at its point, also above the hero") {
    TestFiles files({{"Test/Ambush.txt",
                      "Ambush + ListSpawnEnemyHide\n  Zone use=MapGD/Zone position=[2 0]\n"
                      "  Spider position=[2.5 1] + SpawnEnemyPoint enemyType=Spider level=1 appearType=Type_1 delayTime=0"}});
    Battle battle({.stage = 1});
    PlaceList("Test/Ambush");
    World::Run(1.5);
    // Stops the case if nobody has come, since the next line takes the first enemy without asking.
    REQUIRE(UnitManager::Instance()->GetEnemies().Count() == 1);
    DynamicUnit& spider = UnitManager::Instance()->GetEnemies()[0];
    // The point is compared exactly, height included: a spider set at 1 above the ground must not
    // be put down on it.
    CHECK(spider.positionApper == Vector2(2.5f, 1));
    // The template says level=1 and the log says level:0, because spawn data count levels from
    // zero.
    CHECK(spider.spawnData->GetLog() == "Spider Type_1 delayTime:0 level:0 isLeft:false  isNeutral:false");
}

TEST_CASE("In the campaign, a map's enemies have the level of their stage and mode, unless a point names its own") {
    // This file takes the place of the map for stage index 1: the index counts from zero, the file
    // name from one. The wave has no zone, so its enemies are there without the hero walking
    // anywhere.
    TestFiles files({{"MapGD/CampaignGD/Map_1/GD_Map_1_Stage_2.txt",
                      "GD_Map_1_Stage_2 use=MapGD/Stage + MapController\n  Wave + ListSpawnEnemy\n"
                      "    Usual position=[20 0] + SpawnEnemyPoint enemyType=Dummy appearType=Type_2\n"
                      "    Champion position=[20 0] + SpawnEnemyPoint enemyType=Spider appearType=Type_2 level=2 levelHard=50"}});
    for (ChapterMode mode : ValuesOf<ChapterMode>()) {
        CAPTURE(mode);
        Battle battle({.mode = mode, .stage = 1});
        // Adds one because the stored level counts from zero, while the stage data and the
        // templates count from one.
        auto levelOf = [](UnitType type) { return UnitManager::Instance()->GetEnemy(type)->spawnData->level + 1; };
        int usual = BattleStartData::Instance().GetCurrentStageData().enemyLevel;
        CHECK(levelOf(UnitType::Dummy) == usual);
        // A point's level is added to that of the stage, whereas levelHard replaces it in hard
        // mode. With a stage level of 10 the spider would have 12, and 50 in hard mode.
        CHECK(levelOf(UnitType::Spider) == (mode == ChapterMode::Hard ? 50 : usual + 2));
    }
}

TEST_CASE("A stage counts its waves without its boss, unless it has nothing else") {
    std::string enemy =
        "    Zone use=MapGD/Zone position=[4 0]\n    Enemy position=[20 0] + SpawnEnemyPoint enemyType=Dummy level=1\n";
    // The pieces are joined into a map text: a wave still needs a name in front of it, while the
    // boss list brings its own.
    std::string wave = " + ListSpawnEnemy\n" + enemy, boss = "  Boss + ListSpawnEnemyBoss\n" + enemy;
    for (const auto& [fights, info] :
         {std::pair<std::string, std::string>("  First" + wave + "  Second" + wave + boss, "Waves 2/2"), {boss, "Waves 1/1"}}) {
        TestFiles files(
            {{"MapGD/CampaignGD/Map_1/GD_Map_1_Stage_2.txt", "GD_Map_1_Stage_2 use=MapGD/Stage + MapController\n" + fights}});
        Battle battle({.stage = 1});
        // All the zones are at x = 4, so this one step sets off every list of the map. With two
        // waves and a boss the total is still 2; with the boss alone it is 1.
        battle->player->SetPosition({4, 0});
        World::Run(0.5);
        CHECK(MapController::Instance()->GetWaveInfo() == info);
    }
}

TEST_CASE("A chain of bosses goes on at every death, where the first one stood") {
    // The points with appearType=Type_2 stand on the map from the beginning and wait. The others
    // are the successors, and the sleeper between them must not be taken for one.
    TestFiles files({{"Test/Chain.txt",
                      "Chain + ListSpawnEnemyBoss\n  Zone use=MapGD/Zone position=[4 0]\n"
                      "  First position=[20 0] + SpawnEnemyPoint enemyType=GoblinKing level=1 appearType=Type_2\n"
                      "  Sleeper position=[25 0] + SpawnEnemyPoint enemyType=Hoblin level=1 appearType=Type_2\n"
                      "  Second position=[30 0] + SpawnEnemyPoint enemyType=Dummy level=1\n"
                      "  Third position=[40 0] + SpawnEnemyPoint enemyType=Spider level=1"}});
    // The second round leaves the king asleep, to show that his death calls the next one even if
    // the fight was never triggered.
    for (bool isTriggered : {true, false}) {
        CAPTURE(isTriggered);
        Battle battle({.stage = 1});
        BaseListSpawn& chain = PlaceList("Test/Chain");
        auto find = [](UnitType type) { return UnitManager::Instance()->GetEnemy(type); };
        if (isTriggered) battle->player->SetPosition({4, 0});
        World::Run(2.1);  // enemies have a delay of a second, and waiting units are checked once a second
        CHECK(chain.isTriger == isTriggered);
        CHECK(find(UnitType::GoblinKing)->IsAnimation(AnimationType::appear_standby) != isTriggered);
        CHECK(find(UnitType::Hoblin)->IsAnimation(AnimationType::appear_standby));
        for (auto [dying, next] : {std::pair(UnitType::GoblinKing, UnitType::Dummy), {UnitType::Dummy, UnitType::Spider}}) {
            find(dying)->DoDead({.victim = find(dying)});
            // No time passes between the death and this check, so the successor has to be spawned
            // within DoDead itself.
            REQUIRE(find(next));
            // The points of the successors are at 30 and 40, yet both must appear at 20, where the
            // king stood.
            CHECK(find(next)->Position().x == doctest::Approx(20));
            World::Run(7);  // until the body has disappeared
        }
    }
}

TEST_CASE("Each zone of a hidden place calls all its guards, and its walls open when they are dead") {
    TestFiles files({{"Test/Nest.txt",
                      "Nest + ListSpawnEnemyHide\n  First use=MapGD/Zone position=[4 0]\n  Second use=MapGD/Zone position=[8 0]\n"
                      "  Gate use=MapGD/Gate position=[30 0]\n"
                      "  Guard position=[20 0] + SpawnEnemyPoint enemyType=Dummy level=1 delayTime=0 isNeutral=true"}});
    Battle battle({.stage = 1});
    BaseListSpawn& nest = PlaceList("Test/Nest");
    auto guards = [] { return UnitManager::Instance()->GetEnemys(UnitType::Dummy); };
    for (int zone : {1, 2}) {
        // The zones are at 4 and 8, so the number of the round times four is the place to stand.
        battle->player->SetPosition({float(zone) * 4, 0});
        World::Run(1.5);
        REQUIRE(guards().Count() == 1);
        // In the second round this also shows that entering another zone takes back the cleared
        // state left by the first.
        CHECK_FALSE(nest.isCleared);
        DynamicUnit& guard = guards()[0];
        guard.DoDead({.victim = guard});
        CHECK(nest.isCleared);
        World::Run(7);  // until the body has disappeared
    }
}

TEST_CASE("Bosses of whom none waits come at their own places") {
    // Unlike in the chain above, no point here has appearType=Type_2, so there is no waiting boss
    // whose place the next one could take over.
    TestFiles files({{"Test/Duel.txt",
                      "Duel + ListSpawnEnemyBoss\n  Zone use=MapGD/Zone position=[4 0]\n"
                      "  First position=[10 0] + SpawnEnemyPoint enemyType=Dummy level=1 delayTime=3\n"
                      "  Second position=[14 0] + SpawnEnemyPoint enemyType=Spider level=1"}});
    Battle battle({.stage = 1});
    PlaceList("Test/Duel");
    auto find = [](UnitType type) { return UnitManager::Instance()->GetEnemy(type); };
    battle->player->SetPosition({4, 0});
    World::Run(4.2);  // the first boss has a delay of three seconds, and waiting units are checked once a second
    REQUIRE(find(UnitType::Dummy));
    CHECK(find(UnitType::Dummy)->Position().x == doctest::Approx(10));
    find(UnitType::Dummy)->DoDead({.victim = find(UnitType::Dummy)});
    REQUIRE(find(UnitType::Spider));
    CHECK(find(UnitType::Spider)->positionApper.x == doctest::Approx(14));
}

TEST_CASE("Who has something to say says it again on a stage that is won") {
    TestFiles files({{"Test/Talk.txt", "Talk use=MapGD/Dialog + TriggerDialog dailogDatas=[{unitType=Zedivi textKey=smoke}]"}});
    Battle battle({.stage = 0});
    // Set before the talk is copied, so that the trigger finds the stage won from its first moment
    // on.
    BattleStartData::Instance().GetCurrentStageUserData().isComplete = true;
    Templates::Copy(*Templates::Load("Test/Talk")).SetPosition(battle->player->Position());
    World::Run(0.5);
    CHECK(UIDialog::Instance()->IsShowing());
}

TEST_CASE("Who is spoken to while he dashes stops and listens") {
    TestFiles files({{"Test/Talk.txt", "Talk use=MapGD/Dialog + TriggerDialog dailogDatas=[{unitType=Zedivi textKey=smoke}]"}});
    Battle battle({.stage = 1});
    World::Run(4);
    DynamicUnit& hero = *battle->player;
    // Turns the hero towards the talk, which stands 1.7 ahead of him, so that the dash carries him
    // into it.
    hero.SetFlipCharacter(false);
    Templates::Copy(*Templates::Load("Test/Talk")).SetPosition(hero.Position() + Vector2(1.7f, 0));
    REQUIRE(hero.DoDash());
    World::Run(1);
    CHECK(UIDialog::Instance()->IsShowing());
}

TEST_CASE("A timed zoom widens the view around the hero and leaves the lens") {
    Battle battle({.stage = 1});
    // The second round goes back to 5, so both directions of the zoom are covered.
    for (float radius : {6.2f, 5.f}) {
        CameraController::Instance()->ZoomCamera(radius, 0.5f);
        World::Run(2);
        CHECK(CameraController::Instance()->near->size == 5);
        CHECK(Camera::view.size == doctest::Approx(radius).epsilon(0.01));
        // The size is half the height of the view. A point 5.5 above the centre is therefore
        // inside at 6.2 and outside at 5, which shows that the visibility test follows the zoomed
        // view and not the lens, still at 5.
        Vector2 above = Camera::view.center + Vector2(0, 5.5f);
        CHECK(CameraController::Instance()->IsVisibleInCamera(above) == (radius > 5.5f));
    }
}

TEST_CASE("A blow wakes who sleeps on the road, once his fight has begun") {
    struct Case {
        int chapter, stage;
        float zone;  // where the fight begins
    };
    for (const Case& each : {Case{0, 2, 46}, {0, 11, 33.5f}, {1, 11, 6}}) {  // a hoblin, a rider and a Darirav soldier
        CAPTURE(each.chapter);
        CAPTURE(each.stage);
        Battle battle({.chapter = each.chapter, .stage = each.stage});
        World::Run(1);
        DynamicUnit* sleeper = nullptr;  // the last one of the group, who would sleep longest
        // Takes the waiting unit farthest to the right, up to 10 beyond the start of the fight, so
        // that sleepers of later fights are left out.
        for (DynamicUnit& unit : UnitManager::Instance()->GetEnemies())
            if (unit.IsInStandby() && unit.Position().x < each.zone + 10 &&
                (!sleeper || unit.Position().x > sleeper->Position().x))
                sleeper = &unit;
        REQUIRE(sleeper);
        for (float x : {each.zone, sleeper->Position().x - 1.2f}) {
            // Checked before the hero is moved. In the first round he has not yet entered the zone
            // and the sleeper must be invulnerable; in the second, the stay in the zone has begun
            // the fight and blows must count.
            CHECK(sleeper->canTakeDamage == (x > each.zone));
            battle->player->Get<UnitWalls>()->PlaceAt({x, 0});
            World::Run(0.2);
        }
        Hold(Key::Attack, 0.1);
        World::Run(0.5);
        CHECK(sleeper->Health() < sleeper->MaxHealth());
        CHECK_FALSE(sleeper->IsInStandby());
    }
}

TEST_CASE("Camera zones move the boss camera and leave the controls") {
    struct Case {
        std::string trigger, sizes;  // size of the boss camera after 1, 3 and 7 seconds; 0: the near camera is on
    };
    // In the list, the first shot lasts until 2 seconds and the second until 5, so the checks at
    // 1, 3 and 7 seconds see 2, 3 and 4. The third has a delay of 0 and stays, so the size 6 after
    // it is never reached.
    for (const Case& each : {
             Case{"TriggerCamera orthoSize=2 timeDelayShowNearCamera=2", "2 0 0 "},
             Case{"TriggerCamera orthoSize=2", "2 2 2 "},
             Case{"TriggerCameras datas=[{orthoSize=2 timeDelayShowNearCamera=2} {orthoSize=3 timeDelayShowNearCamera=3} "
                  "{orthoSize=4 timeDelayShowNearCamera=0} {orthoSize=6}]",
                  "2 3 4 "},
         }) {
        CAPTURE(each.trigger);
        TestFiles files({{"Test/Shot.txt", "Shot layer=14 + BoxCollider size=[2 9] isTrigger=true + " + each.trigger}});
        Battle battle({.stage = 1});
        World::Run(3);
        Templates::Copy(*Templates::Load("Test/Shot")).SetPosition(battle->player->Position());
        std::string sizes;
        // The waits add up to 1, 3 and 7 seconds.
        for (double wait : {1, 2, 4}) {
            World::Run(wait);
            CameraController& camera = *CameraController::Instance();
            sizes += fmt::format("{} ", camera.isUseCameraBoss ? camera.boss->size : 0);
        }
        CHECK(sizes == each.sizes);
        CHECK(battle->isShowHUD);
    }
}

TEST_CASE("A wider view lasts as long as the player has a hero in its zone") {
    TestFiles files(
        {{"Test/Wide.txt", "Wide layer=14 + BoxCollider size=[4 9] isTrigger=true + TriggerCameraNear orthoSize=9 radius=2"}});
    Battle battle({.stage = 1});
    battle->SetCanPlayEnemy(false);
    // Gives the player a second hero, who has to be known before ChangeHeroUI can switch to him.
    battle->subUnitData = {UnitType::Davadezu, 1};
    World::Run(1);
    const CameraShot& near = *CameraController::Instance()->near;
    float usual = near.size;
    Templates::Copy(*Templates::Load("Test/Wide")).SetPosition(battle->player->Position());
    World::Run(1);
    CHECK(near.size == doctest::Approx(9));
    // The switch replaces the unit inside the zone. One hero leaving must not end the wide view
    // while the other stands in for him.
    battle->ChangeHeroUI(false);
    World::Run(1);
    CHECK(near.size == doctest::Approx(9));
    // After the switch, battle->player is the other hero. The zone reaches 2 to either side, so a
    // step of 5 takes him out.
    battle->player->SetPosition(battle->player->Position() + Vector2(5, 0));
    World::Run(1);
    CHECK(near.size == doctest::Approx(usual));
}

TEST_CASE("A lens zoom changes the current size by the given difference") {
    Battle battle({.stage = 1});
    CameraController::Instance()->Zoom(9, 7, 1, 1);
    // One second of waiting, then one of changing: 5 at 0.5 and 1.0 seconds, 6 halfway at 1.5, and
    // 7 from 2.0 on. Going from 9 to 7 is a difference of 2, which is added to the current 5
    // instead of setting the size to 7 or 9 directly.
    for (float size : {5.f, 5.f, 6.f, 7.f, 7.f}) {
        World::Run(0.5);
        CHECK(CameraController::Instance()->near->size == doctest::Approx(size).epsilon(0.02));
    }
}

TEST_CASE("Stopping the enemies halts a runner, leaves a boss in standby, and the clock waits for the player") {
    Battle battle({.stage = 14});
    World::Run(1);
    Vector2 place = battle->player->Position() + Vector2(6, 0);
    DynamicUnit& goblin = *UnitManager::Instance()->SpawnUnit(TeamType::Enemy, UnitType::Goblin, place);
    goblin.SetAnimationState(StateType::Idle);
    World::Run(0.6);
    // The goblin has to be really on his way, or the later check that he stands still would prove
    // nothing.
    REQUIRE(goblin.DoMove(goblin.Position() + Vector2(9, 0)));
    battle->SetActiveInputController(false, *battle);
    battle->SetCanPlayEnemy(false);
    float time = battle->timePlaying;
    World::Run(1);
    CHECK_FALSE(goblin.IsAnyMoving());
    // The boss was asleep before the stop and must still be: halting the enemies may not put him
    // into an ordinary idle state.
    CHECK(UnitManager::Instance()->GetEnemy(UnitType::GoblinKing)->IsAnimation(AnimationType::appear_standby));
    // Exact equality is meant: with the player's input off, the clock must not advance at all.
    CHECK(battle->timePlaying == time);
}
