// Control after interruptions: whatever interrupts the end of a battle or a cutscene, the player can steer at full speed
// afterwards, or sees a result.
#include <cstdlib>

#include "engine/app/Harness.hpp"
#include "engine/core/Scenes.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/hud/UICutSceneBoss.hpp"
#include "game/battle/hud/UIDialog.hpp"
#include "game/combat/GamePlayUtility.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/core/analytics/BattleResultType.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/GameData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/items/CurrencyRoammingData.hpp"
#include "game/records/items/UnitRoamingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"
#include "tests/support/Battle.hpp"

namespace {
enum class Event { Win, Fall, Scene, Talk };
enum class Reply { Pause, Leave, Away, Fall, Skip, Switch };
// The arrays follow the order of Event and Reply, whose values serve as indices, so a new value
// needs its word at the same place. Win, Pause and 0.2 give "won, pauses after 0.20 s".
std::string Told(Event event, Reply answer, double moment) {
    static constexpr const char* events[] = {"won", "fallen", "in a scene", "in a talk"};
    static constexpr const char* answers[] = {"pauses", "leaves", "is away", "falls", "skips", "switches"};
    return fmt::format("{}, {} after {:.2f} s", events[int(event)], answers[int(answer)], moment);
}

// Plays one interruption after another in the same running game. Each case calls Begin, then Raise
// and Give in either order, then GoOn. Since the saved game carries over from case to case, Begin
// sets anew the values that a case depends on, and GoOn resets `leaves`.
class Interrupted {
public:
    Interrupted() {
        play.Run(1);
        PlayerSave().UnitRoamingData().UnlockUnit(UnitType::Davadezu);
    }

    void Begin(GameMode mode, bool isTutorial, bool isAlone) {
        BattleStartData& start = BattleStartData::Instance();
        start.gameMode = mode;
        start.SetMapID(0);
        start.SetStageID(0);
        GameData::Instance().unitTryHero = UnitType::Leonard;
        GameData::Instance().setIdEquipmentTrial = 1;
        GameData::Instance().weaponEquipmentTrial = WeaponType::GreatSword;
        PlayerSave().SettingRoammingData().completeTutorial = !isTutorial;
        PlayerSave().CampaignRoamingData().secondaryHero = isAlone ? UnitType::None : UnitType::Davadezu;
        // Each battle starts with the same number, so GoOn can tell by a lower one that a revival
        // was paid.
        PlayerSave().CurrencyRoammingData().gem = gems = 1000;
        start.StartBattle();
        PanelLoading::Instance()->LoadScene("BattleScene");
        // The manager of the last battle may still be there while the scene loads, and its HUD
        // must not be taken for the new one.
        Ref<BattleManager> before = BattleManager::Instance();
        REQUIRE(play.RunUntil([&] { return Now() && Now() != before && Now()->isShowHUD; }, 15));
        Protect(30);
        play.Run(1.2);
    }

    void Raise(Event event) {
        if (event == Event::Win) Now()->OnComplete(BattleResultType::Win, false);
        if (event == Event::Fall) Kill();
        if (event == Event::Scene) UICutSceneBoss::Instance()->ShowCutSceneBossStart({{3, {4, 2}, 1.5f}});
        if (event == Event::Talk) UIDialog::Instance()->SetData({{DailogStepType::Zedivi, true, "smoke"}}, {});
    }

    // Only begins the interruption. For Pause and Leave, the key opens the popup here, and
    // AnswerScreens clicks one of its buttons later, chosen by `leaves`.
    void Give(Reply answer) {
        Ref<MenuManager> menu = MenuManager::Instance();
        auto* skip = UICutSceneBoss::Instance() ? &*UICutSceneBoss::Instance()->buttonSkip : nullptr;
        switch (answer) {
            case Reply::Pause:
            case Reply::Leave:
                leaves = answer == Reply::Leave;
                if (menu->IsShowingMainMenu()) play.Press(Key::Back);
                break;
            case Reply::Away:
                // No tick runs between the two calls, so just the changes themselves are tested.
                World::Pause(true);
                World::Pause(false);
                break;
            case Reply::Fall: Kill(); break;
            case Reply::Skip:
                // Outside a cutscene there may be nothing to skip; the case then simply goes on.
                if (skip && skip->IsActive()) skip->Click();
                break;
            case Reply::Switch: play.Press(Key::Switch); break;
        }
    }

    // Continues as a player would, until the hero walks or the battle is left. Returns what is wrong, or nothing.
    std::string GoOn() {
        Battle::Hold(Key::Right, true);
        std::string fault = "he cannot steer";
        bool hasPaid = false;
        // Real time limits the loop, because a battle stuck at speed 0 would never reach a limit
        // in game time. `steered` counts the seconds of walking without a break.
        for (double end = Clock::real + 30, steered = 0; Clock::real < end; play.Tick()) {
            Ref<MenuManager> menu = MenuManager::Instance();
            bool hasResult = menu && menu->GetPanelTop() && IsResult(menu->GetPanelTop()->panelType);
            // The battle counts as left when its manager is gone, a result panel is on top or
            // another scene is active.
            if (!Now() || hasResult || Scenes::Active() != "BattleScene") {
                // He paid for a revival, yet the result came while he was not walking.
                bool isLost = hasPaid && steered == 0 && hasResult;
                // A speed other than 1 is a fault as long as the manager is there and has not
                // ended. After the end, a slow motion gets 3 more seconds to run out; if it does
                // not, the message below names the speed.
                fault = isLost ? "he paid for nothing" : Clock::scale == 1 || !Now() || Now()->isEnded ? "" : "slow";
                if (Clock::scale != 1) play.RunUntil([] { return Clock::scale == 1; }, 3);
                if (Clock::scale != 1) fault = fmt::format("the speed is {}", Clock::scale);
                break;
            }
            if (Clock::tick % 20 == 0) AnswerScreens(*menu);
            // Renewed in each round for a short time, so that the protection runs out soon after
            // the battle is complete.
            if (!Now()->isComplete) Protect(0.1f);
            hasPaid = PlayerSave().CurrencyRoammingData().gem < gems;
            bool isWalking = Now()->cachedInput.x > 0 && Now()->player->IsAnimationMove() && Clock::scale == 1;
            // A single tick without walking sets the count back to 0, so more than 0.2 seconds in
            // a row are needed.
            steered = isWalking && !Now()->isComplete ? steered + Clock::tickLength : 0;
            if (steered > 0.2) {
                fault = "";
                break;
            }
        }
        Battle::Hold(Key::Right, false);
        Input::Dispatch();
        leaves = false;
        return fault;
    }

    Harness play;
    StartedGame game;

private:
    static Ref<BattleManager> Now() { return BattleManager::Instance(); }
    static bool IsResult(PanelType type) {
        return type == PanelType::PanelDefeat || std::string(NameOf(type)).starts_with("PanelVictory");
    }
    // Protects the hero from the enemies of the real maps, since only the test cases may decide when the hero dies.
    static void Protect(float seconds) {
        if (Now()->player && !Now()->player->isDead) Now()->player->SetIsImmortal(true, seconds);
    }
    static void Kill() {
        DynamicUnit& hero = *Now()->player;
        // Begin and GoOn make the hero immortal, so this is taken back first.
        hero.SetIsImmortal(false, 0);
        if (!hero.isDead) hero.DoDead({.victim = hero});
    }
    void AnswerScreens(MenuManager& menu) {
        Ref<IBasePanel> top = menu.GetPanelTop();
        // Comes before the check for a panel, so that a talk is also answered when no panel is
        // open.
        if (UIDialog::Instance() && UIDialog::Instance()->IsShowing()) play.Press(Key::Confirm);
        if (!top) return;
        auto click = [&](const char* name) { top->Object().Find(name)->Get<Button>()->Click(); };
        if (top->panelType == PanelType::PopupRevive) click("buttonRevive");
        if (top->panelType == PanelType::PopupPause) click(leaves ? "buttonMainMenu" : "buttonResume");
        // In the arena, this popup takes the place of PopupPause.
        if (top->panelType == PanelType::PopupYesNoTitle) leaves ? click("buttonYes") : top->Close();
    }
    int gems = 0;
    bool leaves = false;
};
}  // namespace

// SWEEP=1 interrupts the battle at every twentieth of a second in turn. Otherwise only a few of these moments are tried, spread
// over the whole time.
TEST_CASE("Whatever interrupts the ends and scenes of a battle, the player has control and full speed afterwards") {
    TestFiles files({{"MapGD/CampaignGD/Map_1/GD_Map_1_Stage_1.txt",
                      "GD_Map_1_Stage_1 use=MapGD/Stage + MapController level=1 offset=[20 2] size=[50 14]\n"
                      "  WallRight position=[40.5 0]\n"
                      "  Wave1 + ListSpawnEnemy\n"
                      "    Zone use=MapGD/Zone position=[38 0]\n"
                      "    Goblin1 position=[39 0] + SpawnEnemyPoint enemyType=Goblin\n"}});
    struct Case {
        GameMode mode;
        bool canWin = true, isTutorial = false;
        // Without SWEEP, only one of `every` moments is tried. The campaign tries more moments, since its stage loads quickly.
        int every = 240;
    };
    // Any value of SWEEP counts, even 0, since only its presence is asked.
    const bool isWhole = std::getenv("SWEEP");
    constexpr double step = 0.05, longest = 4;
    Interrupted player;
    int tried = 0;
    // Without SWEEP, `tried` grows with each combination, so neighbours begin at different
    // moments. With every = 16, the tenth combination tries the moments 9, 25, 41, 57 and 73, from
    // 0.45 to 3.65 seconds. A sweep goes through all 80.
    for (const Case& each : {Case{.mode = GameMode::Campaign, .every = 16},
                             {.mode = GameMode::Campaign, .canWin = false, .isTutorial = true},
                             {.mode = GameMode::DailyDungeon},
                             {.mode = GameMode::Survival, .canWin = false},
                             {.mode = GameMode::Arena},
                             {.mode = GameMode::Tower},
                             {.mode = GameMode::TryHero},
                             {.mode = GameMode::EquipmentTrial}})
        for (Event event : {Event::Win, Event::Fall, Event::Scene, Event::Talk})
            for (Reply answer : {Reply::Pause, Reply::Leave, Reply::Away, Reply::Fall, Reply::Skip, Reply::Switch})
                for (int moment = isWhole ? 0 : tried++ % each.every; moment * step < longest;
                     moment += isWhole ? 1 : each.every) {
                    // Skipped here and not in the loops above, so that the other combinations keep
                    // their moments.
                    if (event == Event::Win && !each.canWin) continue;
                    std::string told = fmt::format("{}{}: {}", NameOf(each.mode), each.isTutorial ? " (tutorial)" : "",
                                                   Told(event, answer, moment * step));
                    CAPTURE(told);
                    // A switch needs a companion; in the other cases the hero is alone.
                    player.Begin(each.mode, each.isTutorial, answer != Reply::Switch);
                    constexpr double before = 0.2;  // the first interruptions come this many seconds before the event
                    // At moment 1, the interruption comes after 0.05 seconds and the event 0.15
                    // seconds later. At moment 10, the event comes first and the interruption 0.3
                    // seconds after it.
                    bool isEarly = moment * step < before;
                    if (isEarly) player.play.Run(moment * step), player.Give(answer), player.play.Run(before - moment * step);
                    player.Raise(event);
                    if (!isEarly) player.play.Run(moment * step - before), player.Give(answer);
                    CHECK_MESSAGE(player.GoOn() == "", told);
                }
}

TEST_CASE("A companion stays beside the player through the gates of his stage, to the victory") {
    struct Case {
        int chapter, stage;
        float gate;  // position of a gate that closes behind the player
    };
    for (const Case& each : {Case{1, 5, 48.9f}, {2, 7, 48.9f}, {3, 7, 48.9f}})
        for (unsigned seed = 1; seed <= (std::getenv("SWEEP") ? 20u : 1u); seed++) {
            CAPTURE(each.chapter);
            CAPTURE(seed);
            // The stages of the earlier chapters count as won, too.
            Battle battle({.chapter = each.chapter,
                           .stage = each.stage,
                           .won = each.chapter * Battle::stagesOfChapter + each.stage,
                           .seed = seed});
            battle->player->SetIsImmortal(true, 1000);
            double apart = 0;
            std::string result;
            for (double end = Clock::now + 300; result.empty() && Clock::now < end;) {
                // Plays about one tick at a time, to look at the heroes in between.
                result = battle.Play(Clock::tickLength);
                for (DynamicUnit& hero : UnitManager::Instance()->GetHeros()) {
                    // Apart means on different sides of the gate. It counts once the player is
                    // more than 2 past it, which leaves the companion time to follow. The sum over
                    // the whole battle must stay below 1.5 seconds.
                    bool isApart = (hero.Position().x < each.gate) != (battle->player->Position().x < each.gate);
                    if (battle->player->Position().x > each.gate + 2 && isApart) apart += Clock::tickLength;
                }
            }
            CHECK(result == "Win");
            CHECK(apart < 1.5);
        }
}
