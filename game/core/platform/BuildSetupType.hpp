// The kinds of builds, by platform and price.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(BuildSetupType, ANDROID_FREE, ANDROID_PREMIUM, IOS_FREE, IOS_PREMIUM, TEST)
