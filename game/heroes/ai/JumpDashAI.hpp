#pragma once
#include "engine/core/Enum.hpp"

// How an AI hero covers the last distance to its target. A 2 means that the move before it is done twice.
ENUM(JumpDashAI, Dash, JumpDash, Jump2Dash, Dash2, JumpDash2, Jump2Dash2)
