#pragma once
#include "engine/core/Enum.hpp"

ENUM(EventGachaType, Darirav, Vuzozudi, Devazave)
