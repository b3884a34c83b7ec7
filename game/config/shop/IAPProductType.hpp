#pragma once
#include "engine/core/Enum.hpp"

ENUM(IAPProductType, Consumable, NonConsumable, Subscription)
