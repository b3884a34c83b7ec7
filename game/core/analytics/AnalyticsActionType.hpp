// What happened to a hero or a piece of equipment, in analytics events.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AnalyticsActionType, Acquire, LevelUp, Remove, Promote, Reforg, Refine, SkillLevelUp, SkillPassiveLevelUp)
