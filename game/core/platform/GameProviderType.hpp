#pragma once
#include "engine/core/Enum.hpp"

ENUM(GameProviderType, ANDROID, IOS, ANDROID_PREMIUM, IOS_PREMIUM)
