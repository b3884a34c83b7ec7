// The bonuses that two heroes give each other in battle. Those that the heroes' levels have unlocked are highlighted.
#pragma once
#include "engine/ui/Label.hpp"
#include "game/core/constants/UnitType.hpp"

struct COMPONENT_BASE(UILinking, Component) {
    CHILD(SceneObject, textStats);  // a label for each bonus
    FIELD(std::string, colorActive, "FFFAF0");
    FIELD(std::string, colorStatActive, "8DF07A");
    FIELD(std::string, colorDeactive, "A9A3CC");
    FIELD(std::string, colorStatDeactive, "A9A3CC");

    virtual void SetData(UnitType unitPrimary, UnitType unitSecondary);
};
