// Kinds of audio sources in a scene; the player sets the volume of music and effects separately.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(MusicSourceType, BGM, Ambience, SFX)
