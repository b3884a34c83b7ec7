// Plays the whole game at random: taps, drags, keys, fights, pauses, day changes and restarts. The same seed always plays the
// same. It fails on a logged error, a negative amount in the wallet, a wrong or missing red dot, or when no input leads back to
// the main menu.
//     RANDOM_PLAY="7 60" build/tests -tc='Random play*'    seed 7, for 60 minutes of game time
//     RANDOM_TRACE=1                                       prints each action, to find the way to a crash
#pragma once
#include <deque>
#include <random>

#include "tests/support/FixedDevice.hpp"
#include "tests/support/Menu.hpp"

struct WidgetPart;

class RandomPlayer {
    FixedDevice device;

public:
    Menu menu;

    void Play();

private:
    void Act();
    void TapSomething();
    void PressSomeKey();
    void Fight();
    void GoAway(int seconds);
    void Restart(int secondsLater);
    bool FindWayToMenu();
    WidgetPart* ChooseTarget();
    void Note(const std::string& action);
    int Below(int end) { return int(chance() % unsigned(end)); }
    Vector2 AnyPoint();

    std::mt19937 chance;  // independent of the game's own random numbers
    std::map<std::string, int> tapCounts;
    std::deque<std::string> lastActions;
};
