// What a hit does to its victim: only hurt it (Hit), push it back, throw it up or down, or throw it in an arc (Curve). Those that
// are Hard or Medium only work with DoKnockByType, not in knock data.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(KnockoutType, Hit, KnockBack_Normal, KnockBack_Hard, KnockUp_Hard, KnockUp_Normal, KnockDown, Knock_Curve_Normal,
     Knock_Curve_Hard, Knock_Curve_Medium)
