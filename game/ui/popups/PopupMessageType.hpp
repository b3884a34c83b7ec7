#pragma once
#include "engine/core/Enum.hpp"

ENUM(PopupMessageType, NONE = -1, YESNO = 1, INFO, CONFIRM, FORCE_CONFIRM)
