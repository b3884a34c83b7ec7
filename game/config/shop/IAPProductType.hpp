// Kinds of products in the platform's store.
#pragma once
#include "engine/core/Enum.hpp"

ENUM(IAPProductType, Consumable, NonConsumable, Subscription)
