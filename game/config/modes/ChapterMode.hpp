// Difficulties of the campaign.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(ChapterMode, Normal, Hard, Nightmare)
