#pragma once
#include "engine/core/Enum.hpp"

ENUM(StateType, Idle, Move, Attack, Skill, Die, Appear)
