/*
 * Keeps delayed calls in one list, from which a handler run on every frame takes those that are
 * due and runs them in the order they were added.
 */
#include "engine/services/Later.hpp"

#include <algorithm>

#include "engine/core/AtStart.hpp"
#include "engine/core/World.hpp"

struct LateCall {
    double due;
    Action<> call;
};
static std::vector<LateCall> calls;

void CallLater(double seconds, Action<> call) { calls.push_back({Clock::real + seconds, std::move(call)}); }

AT_START(World::On(World::Frame, [] {
    auto late = std::stable_partition(calls.begin(), calls.end(), [](const LateCall& each) { return each.due > Clock::real; });
    // Moved out first, since a call may use CallLater and so change the list.
    std::vector<LateCall> due(std::make_move_iterator(late), std::make_move_iterator(calls.end()));
    calls.erase(late, calls.end());
    for (LateCall& each : due) each.call();
}));
