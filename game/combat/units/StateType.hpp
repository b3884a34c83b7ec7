// What a unit is doing, as far as its AI is concerned.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StateType, Idle, Move, Attack, Skill, Die, Appear)
