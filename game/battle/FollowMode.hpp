/*
 * Defines FollowMode, a choice between two values, Absolute and Lerp.
 */
#pragma once
#include "engine/core/Enum.hpp"

ENUM(FollowMode, Absolute, Lerp)
