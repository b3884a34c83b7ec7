// Plays the real program: tests/program/run loads this player into the program's process. It reads the game's state, but acts
// only through window events. VISIT=first goes from the title through the tutorial and wins the first stage. VISIT=second
// expects to find that progress, in full screen.
#include <cstdio>
#include <cstdlib>

#include <SDL.h>
#include <dlfcn.h>

#include "engine/app/Application.hpp"
#include "engine/core/Scenes.hpp"
#include "game/battle/BattleManager.hpp"
#include "game/combat/units/UnitManager.hpp"
#include "game/records/BaseRoamingData.hpp"
#include "game/records/SettingRoammingData.hpp"
#include "game/records/modes/CampaignRoamingData.hpp"
#include "game/ui/MenuManager.hpp"
#include "game/ui/PanelLoading.hpp"

namespace {
void Hold(SDL_Scancode code, bool isDown) {
    static std::map<SDL_Scancode, bool> held;
    if (std::exchange(held[code], isDown) == isDown) return;
    SDL_Event event{.key = {.type = uint32_t(isDown ? SDL_KEYDOWN : SDL_KEYUP)}};
    event.key.keysym.scancode = code;
    SDL_PushEvent(&event);
}
// Presses the key every `period` ticks, and holds it for five ticks, since up to four may pass between two calls.
void Tap(SDL_Scancode code, int period) { Hold(code, Clock::tick % period < 5); }

void Wait() {}
void Confirm() { Tap(SDL_SCANCODE_RETURN, 30); }

void Fight() {
    Ref<BattleManager> battle = BattleManager::Instance();
    if (!battle || !battle->player) return;
    const DynamicUnit& hero = *battle->player;
    float way = 1000;  // distance to the nearest enemy, or far to the right
    for (DynamicUnit& enemy : UnitManager::Instance()->GetEnemies())
        if (float to = enemy.Position().x - hero.Position().x; enemy.IsValidTarget() && std::abs(to) < std::abs(way)) way = to;
    bool isInReach = std::abs(way) < 1.6f && (way < 0) == hero.IsLeft();
    Hold(SDL_SCANCODE_A, !isInReach && way < 0);
    Hold(SDL_SCANCODE_D, !isInReach && way >= 0);
    Hold(SDL_SCANCODE_J, (isInReach || Clock::tick % 180 < 30) && Clock::tick % 12 < 6);  // also now and then: breaks obstacles
    Hold(SDL_SCANCODE_SPACE, !isInReach && Clock::tick % 180 > 160);
    Hold(SDL_SCANCODE_1, isInReach && Clock::tick % 60 < 5);
    Confirm();  // continues dialogues, and starts finishers
}

bool IsAtTitle() { return PanelLoading::Instance() && PanelLoading::Instance()->textTabToPlay->IsActive(); }
bool IsFighting(bool isTutorial) {
    Ref<BattleManager> battle = BattleManager::Instance();
    return battle && battle->isPlaying && battle->isPlayingTutorial == isTutorial && !IsAtTitle();
}
bool HasWonFirstStage() {
    return PlayerSave()
        .CampaignRoamingData()
        .GetOrCreateMap(0)
        .GetOrCreateChapterMode(ChapterMode::Normal)
        .GetStage(0)
        .isComplete;
}

struct Step {
    const char* goal;
    void (*act)();
    bool (*isReached)();
    int seconds;  // time limit for reaching the goal; 0: it must be reached already
};
constexpr Step firstVisit[] = {
    {"the title", Wait, IsAtTitle, 120},
    {"an empty save", Wait, [] { return !PlayerSave().SettingRoammingData().completeTutorial && !HasWonFirstStage(); }, 0},
    {"the tutorial", Confirm, [] { return IsFighting(true); }, 60},
    {"the first stage", Fight, [] { return IsFighting(false); }, 400},
    {"the victory", Fight, HasWonFirstStage, 400},
    {"a full screen", [] { Tap(SDL_SCANCODE_F11, 60); }, Application::IsFullScreen, 10},
};
constexpr Step secondVisit[] = {
    {"the title", Wait, IsAtTitle, 120},
    {"the full screen", Wait, Application::IsFullScreen, 0},
    {"the main menu", Confirm, [] { return !IsAtTitle() && Scenes::Active() == "MenuScene"; }, 60},
    {"the progress", Wait, [] { return PlayerSave().SettingRoammingData().completeTutorial && HasWonFirstStage(); }, 0},
};

bool hasPassed = false;

void Play() {
    static std::span<const Step> steps =
        std::getenv("VISIT") == std::string("first") ? std::span<const Step>(firstVisit) : secondVisit;
    static long since = 0;
    if (steps.empty()) return;
    Log::isShown = true;
    Log::printed = Log::Level::Error;
    Application::SetFrameCap(2);  // without a graphics card, drawing would take nearly all of the time

    const Step& step = steps.front();
    if (step.isReached()) {
        std::printf("%4ld s  %s\n", Clock::tick / 60, step.goal);
        since = Clock::tick;
        steps = steps.subspan(1);
        hasPassed = steps.empty();
    } else if (Clock::tick - since >= step.seconds * 60) {
        std::printf("not reached: %s\n", step.goal);
        steps = {};
    } else step.act();
    std::fflush(stdout);
    if (!steps.empty()) return;
    SDL_Event quit{.quit = {.type = SDL_QUIT}};
    SDL_PushEvent(&quit);
}

// Runs at the very end, so that errors during shutdown count too.
[[gnu::destructor]] void Report() {
    if (hasPassed && Log::errors == 0) std::puts("passed");
}
}  // namespace

extern "C" int SDL_PollEvent(SDL_Event* event) {
    static auto poll = reinterpret_cast<decltype(&SDL_PollEvent)>(dlsym(RTLD_NEXT, "SDL_PollEvent"));
    static long playedAt = 0;
    if (std::exchange(playedAt, Clock::tick) != Clock::tick) Play();
    return poll(event);
}
