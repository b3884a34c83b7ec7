// Groups of animations, recognised by a word in their names.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AnimationTagType, none = -1, idle, move, attack, skill, die, dash, jump, walk, knock, stun, stand_up, appear, sleep,
     paralyze)
