// The event summons, each with its own equipment set.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EventGachaType, Darirav, Vuzozudi, Devazave)
