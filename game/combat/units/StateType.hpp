// The states of a unit for which SetAnimationState plays an animation.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StateType, Idle, Move, Attack, Skill, Die, Appear)
