// Normal stages are won in order; the farm stage of a chapter drops equipment.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(CampaignType, Normal, Farm)
