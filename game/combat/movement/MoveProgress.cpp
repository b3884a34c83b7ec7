/*
 * Adds up the time since the distance last shrank by more than 0.1, and returns false once that
 * reaches 0.4 seconds.
 */
#include "game/combat/movement/MoveProgress.hpp"

#include "engine/core/Clock.hpp"

bool MoveProgress::ComesNearer(float left) {
    constexpr float leastStep = 0.1f, longestStop = 0.4f;
    if (timeStuck == 0 || left < nearest - leastStep) {
        nearest = left;
        timeStuck = 0;
    }
    timeStuck += Clock::delta;
    return timeStuck < longestStop;
}
