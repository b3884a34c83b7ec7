#pragma once
#include "engine/core/Action.hpp"

// Calls a function after some seconds of real time, in the next tick at the earliest. Components use Invoke or Delay instead.
void CallLater(double seconds, Action<> call);
