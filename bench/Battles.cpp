// Measures real battles, entered from the menu.
#include <unistd.h>

#include <fstream>

#include "bench/Bench.hpp"
#include "engine/app/TickMeter.hpp"
#include "engine/core/Content.hpp"
#include "engine/drawing/Screen.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/sound/Sound.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/items/DataUtility.hpp"
#include "game/records/GameData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/ScreenTour.hpp"

namespace {
struct Fight {
    std::string group, name;
    std::function<void()> choose;  // selects the battle, as the menu does
};

double MegabytesInUse() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

std::vector<Fight> AllFights() {
    static BattleStartData& start = BattleStartData::Instance();
    std::vector<Fight> all;
    for (int chapter = 0; chapter < 4; chapter++)
        for (int stage = 0; stage < Battle::stagesOfChapter; stage++)
            all.push_back({fmt::format("chapter {}", chapter + 1), fmt::format("{}-{}", chapter + 1, stage + 1), [=] {
                               start.gameMode = GameMode::Campaign;
                               start.SetMapID(chapter);
                               start.SetStageID(stage);
                           }});
    for (int floor = 0; floor < 50; floor++)
        all.push_back({"the tower", fmt::format("floor {}", floor + 1), [=] {
                           start.gameMode = GameMode::Tower;
                           start.towerStageID = floor;
                       }});
    for (DailyDungeonType type : ValuesOf<DailyDungeonType>())
        all.push_back({"the dungeons", std::string(NameOf(type)), [=] {
                           start.gameMode = GameMode::DailyDungeon;
                           start.dungeonType = type;
                           start.dungeonLevel = DailyDungeonLevel::Hell;
                       }});
    for (int map = 0; map < 3; map++)
        all.push_back({"survival", fmt::format("map {}", map + 1), [=] {
                           start.gameMode = GameMode::Survival;
                           start.survivalStageId = map;
                       }});
    for (UnitType hero : {UnitType::Zedivi, UnitType::Davadezu, UnitType::Leonard, UnitType::Zizovu, UnitType::Aasmund})
        all.push_back({"trials", std::string(NameOf(hero)), [=] {
                           start.gameMode = GameMode::TryHero;
                           GameData::Instance().unitTryHero = hero;
                       }});
    return all;
}

// Plays battles with a hero who cannot die.
struct Fighter final : ScreenTour {
    Fighter() { Sound::Open(); }  // its thread reads sound files, as in the game
    ~Fighter() { Sound::Close(); }
    void Look(SceneObject&) override {}
    void Enter(const Fight& fight) {
        fight.choose();
        BattleStartData::Instance().StartBattle();
        PanelLoading::Instance()->LoadScene("BattleScene");
        auto hasBegun = [] {
            Battle::Hold(Key::Confirm, Clock::tick % 12 < 6);  // repeated presses, which also skip dialogues
            return BattleManager::Instance() && BattleManager::Instance()->isShowHUD;
        };
        REQUIRE(play.RunUntil(hasBegun, 20));
        Battle::Hold(Key::Confirm, false);
    }
    void Play(double seconds) {
        for (double end = Clock::now + seconds; !BattleManager::Instance()->isEnded && Clock::now < end;) {
            if (Ref<DynamicUnit> hero = BattleManager::Instance()->player) hero->SetIsImmortal(true, 1);
            if (IsOnTop(PanelType::PanelSelectSoulStone)) (*this)->GetPanelTop()->Object().GetInChildren<Button>()->Click();
            Battle::Step();
            if (TickMeter::draws) play.Tick();
        }
    }
    void Leave() {
        PanelLoading::Instance()->LoadScene("MenuScene");
        play.Run(2);
    }
};

struct Worst {
    float cost = 0;
    std::string name;
    void Add(float other, const std::string& otherName) {
        if (other > cost) {
            cost = other;
            name = otherName;
        }
    }
};

// Measures all stages, which takes half an hour. "bench Stages 1-5 'floor 10'" measures only stage 1-5 and floor 10 of the
// tower.
void BenchStages() {
    constexpr size_t wayIn = 200, ticksPerCost = 6;
    std::vector<Fight> fights = AllFights();
    auto isChosen = [](const Fight& fight) { return IsOnCommandLine(fight.name); };
    if (std::ranges::any_of(fights, isChosen)) std::erase_if(fights, std::not_fn(isChosen));
    Worst before, during;
    for (size_t i = 0; i < fights.size(); i++) {
        const Fight& fight = fights[i];
        Costs costs = RunThrice([&](Costs& costs) {
            Fighter fighter;
            size_t tick = 0;
            TickMeter::onTick = [&](double time) {
                float& cost = costs[std::min(tick++ / ticksPerCost, costs.size() - 1)];
                cost = std::max(cost, float(time));
            };
            fighter.Enter(fight);
            tick = wayIn * ticksPerCost;
            fighter.Play(120);
        });
        before.Add(*std::max_element(costs.begin(), costs.begin() + wayIn), fight.name);
        during.Add(*std::max_element(costs.begin() + wayIn, costs.end()), fight.name);
        if (i + 1 < fights.size() && fights[i + 1].group == fight.group) continue;
        Print(fight.group + ": the longest tick on the way in", before.cost * 1000, "ms, " + before.name);
        Print(fight.group + ": the longest tick of the fights", during.cost * 1000, "ms, " + during.name);
        before = during = {};
    }
}
BENCH(Stages, BenchStages);

// Starts a battle of `count` units, and returns a function that runs one tick of it, to be measured. The units are regular
// enemies of many kinds, with their own AI and skills. Half of them fight on the hero's side, so that all find opponents.
std::function<void()> BeginCrowd(int count) {
    auto fighter = std::make_shared<Fighter>();
    fighter->Enter({"", "", [] { BattleStartData::Instance().gameMode = GameMode::Tower; }});
    SceneObject::Root().Find("Fight")->Destroy();  // removes the floor's own enemies
    std::vector<UnitType> types;
    for (const std::string& path : Content::List("Enemy/", ".txt")) {
        UnitType type = Parse<UnitType>(path.substr(path.find('_') + 1)).value();
        if (Templates::Load<DynamicUnit>(path)->classType == UnitClassType::Normal) types.push_back(type);
    }
    for (int i = 1; i < count; i++) {
        TeamType team = i % 2 ? TeamType::Enemy : TeamType::Ally;
        UnitManager::Instance()->SpawnUnit(team, types[size_t(i) % types.size()], {float(i * 7 % 24), 0})->SetBaseHealth(1e9f);
    }
    fighter->play.Run(5);
    return [fighter] {
        BattleManager::Instance()->player->SetIsImmortal(true, 1);
        Tick();
    };
}

void BenchCrowds() {
    for (int count : {30, 100}) Measure(fmt::format("a tick of a battle of {}", count), 120, [=] { return BeginCrowd(count); });
}
BENCH(Crowds, BenchCrowds);

// Plays survival for twenty minutes, with a hero strong enough to keep the waves coming. After ten minutes, every kind of enemy
// has appeared, so memory use should not grow any more.
void BenchSurvival() {
    Fighter fighter;
    fighter.Enter({"", "", [] { BattleStartData::Instance().gameMode = GameMode::Survival; }});
    double longest = 0;
    TickMeter::onTick = [&](double time) { longest = std::max(longest, time); };
    BattleManager& battle = *BattleManager::Instance();
    auto playUntil = [&](double seconds) {
        while (battle.timePlaying < seconds && !battle.isEnded) {
            battle.player->SetDamage(20000);
            fighter.Play(1);
        }
    };
    playUntil(600);
    double halfway = MegabytesInUse();
    playUntil(1200);
    Print("survival, 20 minutes: the longest tick", longest * 1000,
          fmt::format("ms, {} waves", SurvivalManager::Instance()->Wave()));
    Print("survival: memory over the second ten minutes", MegabytesInUse() - halfway, fmt::format("MB, of {:.0f}", halfway));
}
BENCH(Survival, BenchSurvival);

// Memory use of the program after a tour through all screens, chapters and modes. Without a graphics card, it includes the
// textures.
void BenchMemory() {
    Fighter fighter;
    Screen::pixels = {1920, 1080};
    TickMeter::onTick = [](double) { TickMeter::draws = Clock::tick % 12 == 0; };  // draws some frames, to load all textures
    fighter.play.Run(1);
    Print("in the menu", MegabytesInUse(), "MB");
    fighter.VisitAll();
    Print("after all screens", MegabytesInUse(), "MB");
    int number = 0;
    for (const Fight& fight : AllFights()) {
        bool isSeries = fight.group.starts_with("chapter") || fight.group == "the tower";
        if (++number % 5 && isSeries) continue;  // plays only every fifth stage; most of them have a boss
        fighter.Enter(fight);
        fighter.Play(20);
        fighter.Leave();
    }
    Print("after all battles", MegabytesInUse(), fmt::format("MB, {} texture pages", TexturePages::Count()));
}
BENCH(Memory, BenchMemory);
}  // namespace
