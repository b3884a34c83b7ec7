/*
 * Takes one straight step towards the destination in each update, and forgets the destination on
 * arrival.
 */
#include "engine/physics/NavigationAgent.hpp"

#include <algorithm>

REGISTER(NavigationAgent);

void NavigationAgent::OnUpdate(Hook) {
    if (!IsMoving()) return;
    // Never oversteps: with 0.5 left and a stopping distance of 0.3, the step is at most 0.2.
    float left = RemainingDistance(), step = std::min(speed * Clock::delta, left - stoppingDistance);
    if (step > 0) SetPosition(Position() + (*destination - Position()).Normalized() * step);
    if (RemainingDistance() <= stoppingDistance + 1e-4f) ClearPath();
}
