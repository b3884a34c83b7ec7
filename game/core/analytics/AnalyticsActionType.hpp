// The changes to heroes and equipment that analytics events report.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(AnalyticsActionType, Acquire, LevelUp, Remove, Promote, Reforg, Refine, SkillLevelUp, SkillPassiveLevelUp)
