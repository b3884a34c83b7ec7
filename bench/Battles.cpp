// Whole campaign stages, one after the other: the way in, the fight, and what is left in memory afterwards.
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <fstream>

#include "bench/Bench.hpp"
#include "engine/app/Application.hpp"
#include "engine/app/Harness.hpp"
#include "engine/core/Content.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Scenes.hpp"
#include "engine/core/World.hpp"
#include "engine/drawing/GraphicsCard.hpp"
#include "engine/drawing/TexturePages.hpp"
#include "engine/input/Input.hpp"
#include "engine/services/HttpClient.hpp"
#include "engine/services/PreferenceStore.hpp"
#include "engine/services/Services.hpp"
#include "engine/sound/Sound.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/battle/BattleStartData.hpp"
#include "game/battle/survival/SurvivalManager.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/config/BaseData.hpp"
#include "game/config/equipment/AccessoryTable.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/items/AccessoryRoamingData.hpp"
#include "game/ui/IBasePanel.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

namespace {
double Now() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

double Megabytes() {
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

void Hold(Key key, bool isDown) {
    if (Input::IsDown(key) != isDown) Input::Push(key, isDown);
}

// Goes to the nearest enemy and strikes. Nothing stops it.
void Fight(DynamicUnit& hero) {
    hero.SetIsImmortal(true, 1);
    DynamicUnit* enemy = hero.FindNearestEnemy(100);
    float way = enemy ? enemy->Position().x - hero.Position().x : 100;
    bool isNear = std::abs(way) < 1.4f && (way < 0) == hero.IsLeft();
    Hold(Key::Left, way < 0 && !isNear);
    Hold(Key::Right, way > 0 && !isNear);
    Hold(Key::Attack, isNear && Clock::tick % 12 < 6);
    Hold(Key::Jump, isNear && Clock::tick % 90 < 6);  // some hang from the trees
    Hold(Key::Confirm, Clock::tick % 12 < 6);         // whoever talks
    Input::Dispatch();
}

struct Costs {
    double load = 0, worstTick = 0, real = 0, played = 0;
};

// With a graphics card open, every twelfth tick is drawn: often enough to show every effect.
void RunTicks(int count) {
    for (int i = 0; i < count; i++) {
        Clock::real += Clock::tickLength;
        bool draws = GraphicsCard::IsOpen() && Clock::tick % 12 == 0;
        World::Tick(draws);
        if (draws) Application::ShowPicture();
    }
}

Costs PlayStage(int stage, double longest = 300) {
    Costs costs;
    auto tick = [&costs] {
        double begin = Now();
        RunTicks(1);
        costs.worstTick = std::max(costs.worstTick, Now() - begin);
    };
    BattleStartData& start = BattleStartData::Instance();
    start.gameMode = GameMode::Campaign;
    start.campaignType = CampaignType::Normal;
    start.SetStageID(stage);
    start.StartBattle();

    PanelLoading::Instance()->LoadScene("BattleScene");
    while (!BattleManager::Instance() || !BattleManager::Instance()->isShowHUD) tick();  // behind the cover
    costs.load = std::exchange(costs.worstTick, 0);

    double begin = Now(), from = Clock::now;
    while (!BattleManager::Instance()->isEnded && Clock::now < from + longest) {
        if (Ref<DynamicUnit> hero = BattleManager::Instance()->player) Fight(*hero);
        tick();
    }
    costs.real = Now() - begin;
    costs.played = Clock::now - from;
    PanelLoading::Instance()->LoadScene("MenuScene");
    RunTicks(180);
    return costs;
}

bool Launch() {
    Log::isShown = false;
    HttpClient::isAwaited = true;
    Services::UseLocal();
    PreferenceStore::Set("SettingRoammingData", R"({"012": true})");  // the tutorial is over
    if (!Scenes::Load("StartScene")) return false;
    RunTicks(120);
    Random::Seed(1);
    return true;
}

void BenchBattles() {
    if (!Launch()) return;
    Costs worst, all;
    double before = 0;
    for (int i = 0; i < 50; i++) {
        Costs costs = PlayStage(i % 15);
        if (i == 14) before = Megabytes();  // everything has been seen once
        worst.load = std::max(worst.load, costs.load);
        worst.worstTick = std::max(worst.worstTick, costs.worstTick);
        all.real += costs.real, all.played += costs.played;
    }
    std::printf("%-52s %10.2f ms\n", "the longest tick on the way into a stage", worst.load * 1000);
    std::printf("%-52s %10.2f ms\n", "the longest tick of 50 fights", worst.worstTick * 1000);
    std::printf("%-52s %10.1f times as fast as the clock\n", "50 stages without a display", all.played / all.real);
    std::printf("%-52s %+10.1f MB, of %.0f\n", "memory after 35 more stages", Megabytes() - before, before);
    World::Clear();
    PreferenceStore::Close();
}
BENCH(Battles, BenchBattles);

// Ten minutes bring every kind of enemy once; ten more show whether memory stays level.
// The hero hits hard enough to keep the waves coming, and takes the first soul stone of each offer.
void BenchSurvival() {
    if (!Launch()) return;
    BattleStartData::Instance().gameMode = GameMode::Survival;
    PanelLoading::Instance()->LoadScene("BattleScene");
    while (!BattleManager::Instance() || !BattleManager::Instance()->isShowHUD) RunTicks(1);
    RunTicks(120);  // the enemies are preloaded
    double worst = 0, halfway = 0;
    while (BattleManager::Instance()->timePlaying < 1200 && !BattleManager::Instance()->isEnded) {
        DynamicUnit& hero = *BattleManager::Instance()->player;
        hero.SetDamage(20000);
        Fight(hero);
        Ref<IBasePanel> top = MenuManager::Instance()->GetPanelTop();
        if (top) top->Object().GetInChildren<Button>()->Click();
        double begin = Now();
        RunTicks(1);
        worst = std::max(worst, Now() - begin);
        if (halfway == 0 && BattleManager::Instance()->timePlaying >= 600) halfway = Megabytes();
    }
    std::printf("%-52s %10.2f ms, %d waves\n", "the longest tick of twenty minutes of survival", worst * 1000,
                SurvivalManager::Instance()->Wave());
    std::printf("%-52s %+10.1f MB, of %.0f\n", "memory over its second ten minutes", Megabytes() - halfway, halfway);
    World::Clear();
    PreferenceStore::Close();
}
BENCH(Survival, BenchSurvival);

// Each enemy is preloaded as its map would do it. Run this alone: earlier benchmarks leave templates loaded.
void BenchSpawns() {
    if (!Launch()) return;
    BattleStartData::Instance().gameMode = GameMode::Campaign;
    BattleStartData::Instance().StartBattle();
    PanelLoading::Instance()->LoadScene("BattleScene");
    while (!BattleManager::Instance() || !BattleManager::Instance()->isShowHUD) RunTicks(1);
    std::pair<double, std::string> worst;
    for (const std::string& path : Content::List("Enemy/", ".txt")) {
        UnitType type = Parse<UnitType>(path.substr(path.find('_') + 1)).value();
        UnitManager::Instance()->PreloadUnit(type);
        double begin = Now();
        UnitManager::Instance()->SpawnUnit(TeamType::Enemy, type, {12, 0});
        RunTicks(1);
        worst = std::max(worst, {Now() - begin, NameOf(type)});
        UnitManager::Instance()->DisableAllEnemy();
        RunTicks(1);
    }
    std::printf("%-52s %10.2f ms, %s\n", "the longest tick with an enemy's first spawn", worst.first * 1000,
                worst.second.c_str());
    World::Clear();
    PreferenceStore::Close();
}
BENCH(Spawns, BenchSpawns);

// The tick that opens a screen and the half second after it, for a player with 1,000 pieces of equipment.
void BenchGearScreens() {
    if (!Launch()) return;
    RunTicks(240);
    const BaseEquipments& kinds = BaseData::Instance().AccessoryData().equipments;
    for (size_t i = 0; i < 1000; i++)
        PlayerSave().AccessoryRoamingData().AddAccessory(std::make_shared<AccessoryItem>(*kinds[i % kinds.size()]));
    for (const char* time : {"first", "again"})
        for (PanelType screen : {PanelType::PanelGear, PanelType::PanelPromote, PanelType::PanelRefining}) {
            MenuManager::Instance()->CloseAllMenu();
            RunTicks(30);
            double worst = 0;
            for (int tick = 0; tick < 30; tick++) {
                double begin = Now();
                if (tick == 0) MenuManager::Instance()->ShowPanel(screen);
                RunTicks(1);
                worst = std::max(worst, Now() - begin);
            }
            std::printf("%-52s %10.2f ms\n", fmt::format("the longest tick opening {}, {}", NameOf(screen), time).c_str(),
                        worst * 1000);
        }
    World::Clear();
    PreferenceStore::Close();
}
BENCH(GearScreens, BenchGearScreens);

double PeakMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmHWM:")) return std::stod(line.substr(6)) / 1024;
    return 0;
}

// With software GL the textures are part of the process. The peak includes whatever was measured before in this run.
void BenchMemory() {
    Harness play({1920, 1080});
    Sound::Open();
    if (Launch()) {
        for (int stage : {0, 5, 8, 11, 14}) PlayStage(stage, 25);  // each in another look; the last has the boss
        std::printf("%-52s %10.1f MB, %d texture pages\n", "peak from launch through menu and 5 drawn battles", PeakMegabytes(),
                    TexturePages::Count());
    }
    World::Clear();
    PreferenceStore::Close();
    Sound::Close();
}
BENCH(Memory, BenchMemory);
}  // namespace
