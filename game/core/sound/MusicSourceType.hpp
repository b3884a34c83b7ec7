#pragma once
#include "engine/core/Enum.hpp"

ENUM(MusicSourceType, BGM, Ambience, SFX)
