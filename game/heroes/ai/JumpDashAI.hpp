#pragma once
#include "engine/core/Enum.hpp"

// How an AI hero covers the last stretch to its target. A 2 doubles the move before it.
ENUM(JumpDashAI, Dash, JumpDash, Jump2Dash, Dash2, JumpDash2, Jump2Dash2)
