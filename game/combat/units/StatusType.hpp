// Conditions in which a unit cannot act freely.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StatusType, Stun, Silent, Knockout, Rooted)
