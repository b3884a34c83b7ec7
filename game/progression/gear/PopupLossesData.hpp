#pragma once
#include "engine/core/Action.hpp"
#include "game/ui/PanelType.hpp"

constexpr PanelType popupLosses = PanelType(121);

struct PopupLossesData {
    std::string losses;  // a line for each
    Action<> onYes;
};
