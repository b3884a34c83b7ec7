// Kinds of goals that earn stars in a stage.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(StageRequimentType, WinStage, ClearStageLimitTime, HPNeverLower, AchieveCombo, DefeatMonsterSkill, NotReceiveMoreThanHit,
     UsingSkill, ChangeHero)
