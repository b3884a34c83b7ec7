#pragma once
#include "engine/core/Action.hpp"
#include "game/ui/PanelType.hpp"

constexpr PanelType popupLosses = PanelType(121);  // PopupLosses.cpp adds this value to the enumeration

// Payload of PopupLosses.
struct PopupLossesData {
    std::string losses;  // one line for each thing that would be lost
    Action<> onYes;
};
