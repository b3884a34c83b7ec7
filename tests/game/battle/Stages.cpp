/*
 * Plays battles and checks how they go and end, and how they get along with loading, pausing and
 * leaving. A test sets up a stage, places or protects the hero, lets time pass with Battle::Play
 * until there is a result or with World::Run for a fixed time, and then looks at the battle, the
 * units or the panels. The tests of loading start a game with StartedGame instead, tell
 * BattleStartData the map and enter BattleScene through PanelLoading. Managers are singletons, so
 * the battle has to exist before they are asked about it.
 */
#include <SDL.h>

#include "engine/app/WindowInput.hpp"
#include "engine/drawing/Screen.hpp"
#include "game/battle/BattleEventManager.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/combat/skills/ISkillActive.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/liveops/QuestTagetType.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Quests.hpp"

TEST_CASE("Crates between a hero and his enemies hold up nobody for long") {
    for (unsigned seed = 11; seed <= 13; seed++) {
        Battle battle({.stage = 12, .won = 12, .seed = seed});
        // An immortal hero cannot lose, so a result other than a win means that somebody got
        // stuck.
        battle->player->SetIsImmortal(true, 1000);
        CHECK(battle.Play(120) == "Win");
    }
}

// Chance decides single fights, so ten seeds are played and the counts compared with bounds
// instead of exact numbers. Each comparison adds 1 or 0 to its count.
TEST_CASE("The Goblin King is more than a beginner can bear, and falls to who has grown and leaves red ground") {
    int beginnersLosses = 0, quickWins = 0, wins = 0;
    for (unsigned seed = 1; seed <= 10; seed++) {
        beginnersLosses += Battle({.stage = 14, .seed = seed}).Play(240) == "Lose";
        Battle battle({.stage = 14, .won = 14, .seed = seed});
        quickWins += battle.Play(45) == "Win";
        // Goes on with the same battle, to 120 seconds in all. A battle that was won in the first
        // 45 gives "Win" again, so wins includes the quick ones.
        wins += battle.Play(75) == "Win";
    }
    CHECK(beginnersLosses >= 8);
    CHECK(quickWins <= 2);
    CHECK(wins >= 6);
}

TEST_CASE("Each kill counts for a quest, also that of an enemy who explodes") {
    Battle battle({});
    battle->player->SetIsImmortal(true, 1000);
    REQUIRE(battle.Play(60) == "Win");
    // A kill counts for one target or the other, depending on how it was made. The sum equals the
    // number of kills if none is missed or counted twice.
    int counted = 0;
    for (QuestTagetType target : {QuestTagetType::DefeatMonster, QuestTagetType::DefeatMonsterSkill})
        counted += QuestOn(AchievementManager::Instance(), target).Count();
    CHECK(counted == battle->numberEnemyKilled);
}

TEST_CASE("Nobody comes to help a boss who has fallen") {
    Battle battle({.stage = 14});
    battle->player->SetPosition({13, 0});
    World::Run(5);  // until the boss is awake and has called his helpers
    DynamicUnit& king = *UnitManager::Instance()->GetEnemy(UnitType::GoblinKing);
    king.DoDead({.victim = king});
    World::Run(4.5);
    // Shows that the time between the fall of the boss and the end of the battle is still running,
    // which is when helpers could appear.
    CHECK_FALSE(battle->isEnded);
    CHECK(UnitManager::Instance()->GetEnemies().IsEmpty());
}

TEST_CASE("Neither a boss who falls in the middle of a blow nor his helpers hurt the winner") {
    Battle battle({.stage = 14});
    DynamicUnit& hero = *battle->player;
    hero.SetPosition({13, 0});
    hero.SetIsImmortal(true, 1000);
    // Waits up to 60 seconds for the boss and at least one helper. The hero is immortal meanwhile,
    // so that he is there when it matters.
    for (int i = 0; i < 600 && UnitManager::Instance()->GetEnemies().Count() < 2; i++) World::Run(0.1);
    World::Run(2);  // until they have reached him
    REQUIRE(UnitManager::Instance()->GetEnemies().Count() >= 2);
    // From here on he can be hurt again, and his health is noted after that. Otherwise the last
    // check would hold whatever the enemies did.
    hero.SetIsImmortal(false, 0);
    float health = hero.Health();
    DynamicUnit& king = *UnitManager::Instance()->GetEnemy(UnitType::GoblinKing);
    // Starts all active skills of the boss at the hero's place and kills him before another tick,
    // so that each blow is still under way when he falls.
    for (ISkillActive& skill : king.SkillsActive()) king.PlaySkill(skill, hero.Position());
    king.DoDead({.victim = king});
    for (int i = 0; i < 100 && !battle->isEnded; i++) World::Run(0.1);
    CHECK(battle->isEnded);
    CHECK(hero.Health() == health);
}

TEST_CASE("After a victory nothing hurts the winner, nor who is switched in, also while enemies live") {
    // The defeat is the counterpart: there the same 10 damage must lower the health, which proves
    // that the blow counts at all.
    for (BattleResultType result : {BattleResultType::Lose, BattleResultType::Win}) {
        CAPTURE(NameOf(result));
        Battle battle({});
        battle->subUnitData = {UnitType::Davadezu, 1};
        battle->OnComplete(result, true);
        for (bool isSwitchedIn : {false, true}) {
            CAPTURE(isSwitchedIn);
            if (isSwitchedIn) battle->ChangeHeroUI(false);
            // Taken anew in each round, because ChangeHeroUI puts another unit in the place of the
            // player.
            DynamicUnit& hero = *battle->player;
            float health = hero.Health();
            hero.TakeDamage({.damage = 10});
            CHECK((hero.Health() == health) == (result == BattleResultType::Win));
        }
    }
}

TEST_CASE("What is said after the last boss is heard before the result, but not in harder modes") {
    for (ChapterMode mode : {ChapterMode::Normal, ChapterMode::Hard}) {
        CAPTURE(NameOf(mode));
        Battle battle({.chapter = 3, .mode = mode, .stage = 14});
        battle->player->SetPosition({13, 0});
        World::Run(5);
        DynamicUnit& mistress = *UnitManager::Instance()->GetEnemy(UnitType::Devazave);
        mistress.DoDead({.victim = mistress});
        World::Run(15);
        // In normal mode the dialogue holds back the end of the battle, so 15 seconds after the
        // fall exactly one of the two is true: it is showing, or the battle has ended.
        bool isNormal = mode == ChapterMode::Normal;
        CHECK(UIDialog::Instance()->IsShowing() == isNormal);
        CHECK(battle->isEnded == !isNormal);
        CHECK(battle.Play(15) == "Win");  // the player continues the dialogue
    }
}

TEST_CASE("The same battle is the same tick for tick, whatever is seen of it") {
    // Returns a checksum for each of 2400 ticks, not just the last, so that two runs which part
    // and meet again still differ. The window is set before the battle is made, and Screen::pixels
    // keeps the value of the last run.
    auto play = [](Vector2 window, bool hasBlood) {
        Screen::pixels = window;
        Battle battle({.stage = 8});
        if (!hasBlood) battle->bloodEffects = battle->bloodGroundEffects = {};
        std::vector<uint64_t> sums;
        for (int i = 0; i < 2400; i++) {
            battle.Tick();
            sums.push_back(battle.Sum());
        }
        return sums;
    };
    std::vector<uint64_t> narrow = play({480, 720}, false), usual = play({1280, 720}, true);
    CHECK(narrow == usual);
}

TEST_CASE("Nobody is lost outside the map") {
    Battle battle({});
    while (battle->numberEnemyRemain == 0) battle.Tick();
    // The battle is won once this enemy is beaten too, so he has to get back to where the hero can
    // reach him.
    UnitManager::Instance()->GetEnemies()[0].SetPosition({70, -9});
    CHECK(battle.Play(60) == "Win");
}

TEST_CASE("Who returns to the game finds his battle paused") {
    Battle battle({});
    // Pauses and resumes the world as when the player leaves and returns, then gives the popup
    // half a second to appear. World::Run still moves the popup while Clock::scale is 0.
    auto leave = [] {
        World::Pause(true);
        World::Pause(false);
        World::Run(0.5);
        return MenuManager::Instance()->IsShowing(PanelType::PopupPause);
    };
    CHECK(leave());
    CHECK(Clock::scale == 0);
    MenuManager::Instance()->CloseTopPanel();  // the popup still fades when the player leaves again
    CHECK(leave());
    // Full opacity shows that the fade of the closed popup did not carry on into the one that was
    // opened after it.
    CHECK(MenuManager::Instance()->GetPanelTop()->Get<Widget>()->opacity == 1);
    MenuManager::Instance()->CloseTopPanel(true);
    World::Run(0.5);
    CHECK(Clock::scale == 1);
    battle->OnComplete(BattleResultType::Win, true);
    CHECK_FALSE(leave());
}

TEST_CASE("A battle stands still until the loading screen no longer hides it") {
    StartedGame game;
    World::Run(1);
    BattleStartData::Instance().SetMapID(0);
    PanelLoading::Instance()->LoadScene("BattleScene");
    while (Scenes::Active() != "BattleScene") World::Run(Clock::tickLength);
    double begin = Clock::now;
    while (PanelLoading::Instance()->goLoading->IsActive()) World::Run(Clock::tickLength);
    CHECK(Clock::now == begin);
    World::Run(2);
    CHECK(BattleManager::Instance()->timePlaying > 1);
}

TEST_CASE("Who has left while a battle loads finds it paused at its beginning") {
    StartedGame game;
    World::Run(1);
    BattleStartData::Instance().SetMapID(0);
    PanelLoading::Instance()->LoadScene("BattleScene");
    // The focus is lost before the battle exists, so the loss has to be remembered until there is
    // something to pause.
    WindowInput::Handle({.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_FOCUS_LOST}});
    World::Run(10);
    CHECK(MenuManager::Instance()->IsShowing(PanelType::PopupPause));
    CHECK(BattleManager::Instance()->timePlaying < 0.1f);
    WindowInput::Handle({.key = {.type = SDL_KEYDOWN}});
    MenuManager::Instance()->CloseTopPanel(true);
    World::Run(1);
    CHECK(MenuManager::Instance()->IsShowingMainMenu());
}

TEST_CASE("Reloading the game ends a running battle") {
    Battle battle({});
    GameSetup::Instance()->ReloadGame(true);
    World::Run(2);
    CHECK(Scenes::Active() == "MenuScene");
    CHECK(Clock::scale == 1);
}

TEST_CASE("A battle without a map leads back to the menu") {
    StartedGame game;
    World::Run(1);
    ExpectedLog log;
    BattleStartData::Instance().SetMapID(99);
    PanelLoading::Instance()->LoadScene("BattleScene");
    World::Run(3);
    CHECK(log.Errors() > 0);
    CHECK(Scenes::Active() == "MenuScene");
    CHECK_FALSE(MenuManager::Instance()->IsShowingMainMenu());  // a popup tells the player why
    CHECK_FALSE(PanelLoading::Instance()->IsLoadingShowing());
    // BattleStartData outlives the test, so the map is put back for those that follow.
    BattleStartData::Instance().SetMapID(0);
}

TEST_CASE("No arrow points on while guards hold the hero") {
    Battle battle({.chapter = 1, .stage = 14});
    const SceneObject& arrow = *SceneObject::Root().Find("Go/arrow");
    auto isShown = [&] {  // skips the dialogues first
        // Runs for at least 120 ticks, then until the HUD shows, and for 600 at most. Confirm is
        // down for six ticks and up for six, because a key that is held would count as one press.
        for (int i = 0; i < 600 && (i < 120 || !battle->isShowHUD); i++) {
            Battle::Hold(Key::Confirm, i % 12 < 6);
            Input::Dispatch();
            World::Run(Clock::tickLength);
        }
        return arrow.IsActiveSelf();
    };
    CHECK(isShown());
    battle->player->SetPosition({4, 0});
    CHECK_FALSE(isShown());
    for (DynamicUnit& guard : UnitManager::Instance()->GetEnemys(UnitType::Darirav_Swordman))
        guard.TakeDamage({1e9f, DamageType::Pure, AttackType::Melee, battle->player});
    CHECK(isShown());
}
