#pragma once
#include "engine/core/Action.hpp"

struct PopupExtractRuneData {
    Action<> onDelete, onExtract;
};
