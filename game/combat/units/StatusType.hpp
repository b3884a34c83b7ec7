#pragma once
#include "engine/core/Enum.hpp"

ENUM(StatusType, Stun, Silent, Knockout, Rooted)
