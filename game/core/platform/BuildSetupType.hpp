#pragma once
#include "engine/core/Enum.hpp"

ENUM(BuildSetupType, ANDROID_FREE, ANDROID_PREMIUM, IOS_FREE, IOS_PREMIUM, TEST)
