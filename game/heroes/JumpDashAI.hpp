/*
 * Ways to approach; ReachToTarget picks by offset, so order matters.
 */
#pragma once
#include "engine/core/Enum.hpp"

ENUM(JumpDashAI, Dash, JumpDash, Jump2Dash, Dash2, JumpDash2, Jump2Dash2)
