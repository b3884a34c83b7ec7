#pragma once
#include "engine/core/Enum.hpp"

// The kinds of PopupMessage, which differ in their buttons.
ENUM(PopupMessageType, NONE = -1, YESNO = 1, INFO, CONFIRM, FORCE_CONFIRM)
