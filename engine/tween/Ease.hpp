// Easing curves from 0 to 1.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(EaseType, None = -1, InSine, OutSine, InOutSine, InQuad, OutQuad, InCubic, OutCubic, OutQuart, InOutQuart, InQuint, OutQuint,
     InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
     InOutElastic, InBounce, OutBounce, InOutBounce)

float Ease(float x, EaseType type);  // an unknown type counts as OutCirc
