/*
 * Sends seeded random input to a running game, one action per loop pass, and checks the wallet,
 * the red dots and the error count after each. The first fault ends the run, and the final message
 * prints the seed with the latest actions that Note has kept. Choices are drawn through Below from
 * one generator, so the order of the draws is what a seed stands for: adding, removing or moving a
 * draw changes what every seed plays.
 */
#include "tests/support/RandomPlayer.hpp"

#include <cstdio>
#include <cstdlib>

#include <fmt/ranges.h>

#include "engine/drawing/Screen.hpp"
#include "game/liveops/quests/BaseQuestManager.hpp"
#include "game/records/GameData.hpp"
#include "tests/support/Battle.hpp"
#include "tests/support/Finger.hpp"

void RandomPlayer::Play() {
    unsigned seed = 1;
    double minutes = 5;
    // Both numbers are needed: "7" alone converts one value instead of two and fails the test
    // here.
    if (const char* setting = std::getenv("RANDOM_PLAY")) REQUIRE(std::sscanf(setting, "%u %lf", &seed, &minutes) == 2);
    chance.seed(seed);
    Random::Seed(seed);

    int errors = Log::errors;
    std::string fault;
    // The limit is in ticks of game time, so the run does not depend on the speed of the machine.
    long end = Clock::tick + std::lround(minutes * 60 / Clock::tickLength);
    for (int action = 1; fault.empty() && Clock::tick < end; action++) {
        Log::isShown = true;
        // Actions 100, 300, 500 and so on restart the game; 200, 400 and so on must find the way
        // to the menu. Half of the restarts come after 10 s, the others within three days.
        if (action % 200 == 100) Restart(Below(2) ? 10 : Below(3 * 86400));
        else if (action % 200 != 0) Act();
        else if (!FindWayToMenu()) fault = "no way out of " + menu.Place();
        // A later check overwrites the fault of an earlier one, so a logged error is what gets
        // reported if several fail at once.
        if (std::string amount = menu.FindNegativeAmount(); !amount.empty()) fault = "the wallet holds " + amount;
        if (std::string dot = menu.FindFalseDot(); !dot.empty()) fault = "a red dot " + dot;
        if (Log::errors != errors) fault = "an error was logged";
    }
    if (fault.empty() && !FindWayToMenu()) fault = "no way out of " + menu.Place();
    CHECK_MESSAGE(fault.empty(), fmt::format("seed {}: {}, after\n{}", seed, fault, fmt::join(lastActions, "\n")));
}

void RandomPlayer::Note(const std::string& action) {
    lastActions.push_back(fmt::format("{:6} s  {}: {}", Clock::tick / 60, menu.Place(), action));
    if (lastActions.size() > 15) lastActions.pop_front();
    if (std::getenv("RANDOM_TRACE")) std::fprintf(stderr, "%s\n", lastActions.back().c_str());
}

// The roll decides in steps of a thousandth: below 5 is a long absence, 5 to 8 one that ends near
// midnight, and so on. In a battle, 29 to 699 fight and the rest tap, so drags and keys from the
// lower branches happen only elsewhere.
void RandomPlayer::Act() {
    constexpr int hour = 3600;
    int roll = Below(1000);
    if (roll < 5) GoAway(Below(48 * hour));
    else if (roll < 9) GoAway(std::max(0, int(GameSetup::Time().TimeRemainOfDaySeconds()) - Below(20)));  // plays past midnight
    else if (roll < 19) GoAway(Below(600));
    else if (roll < 29) {
        Device::network = Below(5) != 0;
        Note(*Device::network ? "online" : "offline");
    } else if (menu.Place() == "BattleScene" && roll < 700) Fight();
    else if (roll < 100) {
        Note("drag");
        Vector2 from = AnyPoint();
        menu.play.Drag(from, AnyPoint(), 0.1);
    } else if (roll < 220) PressSomeKey();
    else TapSomething();
    menu.play.Run(Below(4) == 0 ? 0 : Below(8) == 0 ? 1 : 0.25);  // sometimes faster than screens open and close
}

Vector2 RandomPlayer::AnyPoint() { return {float(Below(int(Screen::Size().x))), float(Below(int(Screen::Size().y)))}; }

// Picks a few parts that can be touched, and returns the one tapped least so far. That leads deep into the screens.
WidgetPart* RandomPlayer::ChooseTarget() {
    std::vector<WidgetPart*> parts;
    for (WidgetPart& part : SceneObject::Root().GetAllInChildren<WidgetPart>(SceneObject::ActiveOnly))
        if (part.TakesTouches()) parts.push_back(&part);
    // Counts go by the names of parent and part, not by address, so they outlive a screen that is
    // built anew. Parts with equal names share a count.
    auto countOf = [&](WidgetPart* part) -> int& { return tapCounts[part->Object().Parent()->name + "/" + part->Object().name]; };
    if (Below(4) == 0)  // main buttons lead to battles
        std::erase_if(parts, [](WidgetPart* part) { return !part->IsMain(); });
    WidgetPart* best = nullptr;
    // Draws without putting back: the drawn part is swapped to the end, and the loop header pops
    // it, also after the continue. It stops at three parts that a finger can reach, or returns
    // null when there are none.
    for (int found = 0; found < 3 && !parts.empty(); parts.pop_back()) {
        std::swap(parts[size_t(Below(int(parts.size())))], parts.back());
        WidgetPart* part = parts.back();
        if (!Finger::Reaches(*part)) continue;
        found++;
        if (!best || countOf(part) < countOf(best)) best = part;
    }
    if (best) countOf(best)++;
    return best;
}

void RandomPlayer::TapSomething() {
    WidgetPart* target = ChooseTarget();
    Vector2 point = target ? Finger::PlaceOf(*target) : AnyPoint();
    int taps = Below(8) == 0 ? 2 : 1;
    Note(fmt::format("{} {}", taps == 2 ? "double tap" : "tap", target ? target->Object().name : "anywhere"));
    for (int tap = 0; tap < taps; tap++)
        for (PointerEvent::Kind kind : {PointerEvent::Press, PointerEvent::Release}) {
            // The tick after each event lets the game see press and release in separate frames.
            Input::Push({kind, 1, point});
            menu.play.Tick();
        }
    if (Below(10) == 0) menu.play.Type(Below(2) ? "Ab 7" : "名<color=");
}

void RandomPlayer::PressSomeKey() {
    // Yields the values 1 to Key::Switch inclusive; 0 is never pressed.
    Key key = Below(4) == 0 ? Key::Back : Key(1 + Below(int(Key::Switch)));
    Note(fmt::format("key {}", NameOf(key)));
    menu.play.Press(key, Below(3) * 0.1);
}

// Fights properly, since random keys would never finish a battle.
void RandomPlayer::Fight() {
    Note("fight");
    // The manager and the place are checked before every step, since a step may end the battle.
    // Input is released afterwards, so that no held key carries over into the next action.
    for (int tick = 0; tick < 300 && BattleManager::Instance() && menu.Place() == "BattleScene"; tick++) Battle::Step();
    Input::Release();
}

void RandomPlayer::GoAway(int seconds) {
    Note(fmt::format("away for {} s", seconds));
    World::Pause(true);
    // The real clock jumps while the world is paused, so the game meets the whole gap at once when
    // it resumes.
    Clock::real += seconds;
    World::Pause(false);
}

void RandomPlayer::Restart(int secondsLater) {
    Note(fmt::format("restart after {} s", secondsLater));
    World::Pause(true);
    Clock::real += secondsLater;
    menu.Restart();
}

bool RandomPlayer::FindWayToMenu() {
    tapCounts.clear();  // otherwise a button that was tapped often, such as Yes, would be avoided for long
    // Even attempts press Back and odd ones tap, because some screens may be left only by a
    // button. After 200 attempts the way counts as missing.
    for (int attempt = 0; attempt < 200 && menu.Place() != "MenuScene"; attempt++) {
        bool isLeaving = menu.Place() == "PopupPause" || menu.Place() == "PopupYesNoTitle";  // Back would return to the fight
        if (!isLeaving && attempt % 2 == 0) {
            Note("key Back");
            menu.play.Press(Key::Back);
        } else TapSomething();
        menu.play.Run(0.4);
    }
    return menu.Place() == "MenuScene";
}
