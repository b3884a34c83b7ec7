// Conditions in which a unit cannot act freely. Silent: it cannot use skills. Rooted: it cannot move.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StatusType, Stun, Silent, Knockout, Rooted)
