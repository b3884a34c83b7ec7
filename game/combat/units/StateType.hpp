// The states of a unit that its AI distinguishes.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StateType, Idle, Move, Attack, Skill, Die, Appear)
