#pragma once
#include "engine/core/Action.hpp"

// Runs a call after seconds of real time, in the next tick at the earliest. For what is no component; those have Invoke.
void CallLater(double seconds, Action<> call);
