// The platforms and editions that have their own service keys and addresses.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(GameProviderType, ANDROID, IOS, ANDROID_PREMIUM, IOS_PREMIUM)
