// A whole battle without a display, started in the same way as by the stage's popup, and a player who can fight:
//     Battle battle({.stage = 14, .won = 14});  // the last stage of the first chapter, with the rewards of the others
//     CHECK(battle.Play(120) == "Win");
#pragma once
#include "engine/input/Input.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "tests/support/StartedGame.hpp"

class Battle {
public:
    struct Options {
        int chapter = 0;
        ChapterMode mode = ChapterMode::Normal;
        int stage = 0;
        int won = 0;  // stages won before: sets the heroes' levels and equipment
        CampaignType type = CampaignType::Normal;
        unsigned seed = 1;
        UnitType hero = UnitType::Zedivi;
        double power = 1;  // of the player, compared with the recommended power; only from chapter 3 on
    };
    static constexpr int stagesOfChapter = 15, stagesOfMode = 4 * stagesOfChapter;
    explicit Battle(const Options& options);

    BattleManager& operator*() const { return *BattleManager::Instance(); }
    BattleManager* operator->() const { return &**this; }
    std::string Play(double seconds);  // fights until the end: "Win", "Lose", or "" when it takes longer
    void Tick() { Step(); }            // one step of a good player
    static void Step();                // like Tick, but also for battles that this class has not started
    struct Talent {
        double late = 0;  // seconds until the player notices a red warning area
        int skills = 2;   // number of skills that the player uses
    };
    static Talent talent;  // set by the environment variables LATE and SKILLS
    static void Hold(Key key, bool isDown);
    uint64_t Sum() const;  // checksum of the units' positions, health and animations

private:
    struct NewClock {
        NewClock() {
            Clock::now = Clock::real = 0;
            Clock::tick = 0;
        }
    } clock;
    StartedGame game;
};
