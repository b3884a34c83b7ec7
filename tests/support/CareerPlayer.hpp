// Plays the game from an empty save like a person: by taps and keys on what the screens show, with the game's rewards and
// without purchases. It reads the records to decide what to do next, but never writes them.
//     CareerPlayer player(60);  // the number of campaign stages to win
//     while (!player.IsDone()) player.PlayDay();
// REPORT=1 prints a line for each battle, for balancing. TRACE=1 prints each tap, to find out where the player is stuck.
#pragma once
#include <map>

#include "engine/ui/Button.hpp"
#include "game/items/ItemType.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"

class StageData;

class CareerPlayer {
    FixedDevice device;

public:
    static constexpr int chapters = 4, stagesOfChapter = 15, stagesOfMode = chapters * stagesOfChapter, floors = 50;
    static constexpr std::array dungeons = {"Gold", "EnhancementStone", "ExpHero"};
    static constexpr int rewardsOfDungeon = 5;
    static constexpr int worthwhileRewards = 3;  // with so many, a dungeon pays more than all of the next easier level
    Menu menu;

    static StageData& StageOf(int number);  // numbers are counted as in StagesWon

    explicit CareerPlayer(int stages) : stagesWanted(stages) {}
    virtual ~CareerPlayer() { Battle::talent = talentOfOthers; }
    void PlayDay();         // claims, upgrades, plays every mode and the campaign, and sleeps until the next morning
    int StagesWon() const;  // number of won stages; after the 60 on Normal come those on Hard, then on Nightmare
    bool IsDone() const { return StagesWon() >= stagesWanted; }
    struct Standing {
        int stages, stars, floors, wave, heroes, account, power;
        int dungeonRewards;                           // how many different ones the player has had
        bool IsBeyond(const Standing& before) const;  // whether something new was won; growing stronger is not enough
    };
    Standing Stand() const;
    struct Tries {  // first tries of battles that were new to the player
        int count = 0, lost = 0;
        void operator+=(const Tries& other) { count += other.count, lost += other.lost; }
    };
    struct Evening {
        int fights = 0;      // number of fights that stamina, keys and entries allow
        double seconds = 0;  // duration of these fights, with the way from one to the next
        Tries campaign, tower;
        std::array<int, dungeons.size()> rewards = {-1, -1, -1};  // in the best run of each dungeon on Hard; -1: no run
        int wave = 0;                                             // the wave reached in survival
        int replays = 0;
    } evening;
    struct Purse {
        ItemType type;
        int owned = 0, earned = 0;
        void Look();  // adds to `earned` what the player has gained since the last call
    } coins{ItemType::Coin}, gems{ItemType::Gem};

protected:
    double lastFight = 0;                     // duration of the last fight, in seconds
    int stagesWanted, floorsWanted = floors;  // the player stops at these
    // Fights for something new. These functions return whether the player has won.
    virtual bool TryStage(int number) { return PlayStage(number); }
    virtual bool TryFloor(int number);
    bool PlayStage(int number);  // numbers are counted as in StagesWon

private:
    // ---- taps
    Refs<Button> SeeAll(std::string_view name) const;  // buttons that can be tapped: "buttonClaim", "Gold/buttonEnter"
    Ref<Button> See(std::string_view name) const;      // the first button of SeeAll, or null
    void Press(Button& button, double seconds = 0);
    bool Tap(std::string_view names);  // taps these buttons in turn; false when one of them is not visible
    void GoBack();
    void GoBackTo(std::string_view place);
    void GoHome() { GoBackTo("MenuScene"); }

    // ---- between battles
    void Grow();
    void FollowDots();
    void OpenStarChests();
    void Draw();
    void Equip();
    void Smelt();
    void SetRunes();
    void RaiseSkills();
    void SpendBadges();
    void ReportWallet() const;  // and what the heroes wear
    void Sleep();

    // ---- battles. The functions that return a bool return whether the player has won.
    bool Play(const std::string& way);  // `way`: the buttons from the main menu to the battle
    bool Fight();
    void CountFights(int count, double seconds);  // seconds: duration of one fight
    bool TryNew(Tries& tries, int number, const std::string& way);
    void ClimbTower();
    void PlayModes();
    void PlayCampaign();
    void Replay();         // uses up the stamina that is left
    void RepeatVictory();  // wins the stage fought last again, without a fight

    // This player notices warnings late, like a person. The destructor restores the talent for other tests.
    Battle::Talent talentOfOthers = std::exchange(Battle::talent, {.late = 0.5});
    int killed = 0, wave = 0, bestWave = 0, lastTried = -1, nextSkill = 0;
    float dealt = 0, taken = 0;
    std::map<std::pair<const Tries*, int>, int> tried;  // the day of the first try of each stage and floor
    std::map<std::string, int> dungeonRewards;          // the most in one run, by the way to the dungeon
    int day = 0;
    bool paysForRevive = false;
};
