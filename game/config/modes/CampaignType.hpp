#pragma once
#include "engine/core/Enum.hpp"

ENUM(CampaignType, Normal, Farm)
