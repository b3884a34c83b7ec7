// Normal stages are won in order; a farm stage drops equipment and can be repeated at any time.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(CampaignType, Normal, Farm)
