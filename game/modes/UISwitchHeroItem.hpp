// A hero among those of whom one is chosen.
#pragma once
#include "engine/ui/Button.hpp"
#include "game/progression/heroes/UIHero.hpp"

COMPONENT_BASE(UISwitchHeroItem, Component) {
    CHILD(UIHero, figure);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(SceneObject, goLock);
    CHILD(Label, textLock);  // how to win him

    UnitType hero = UnitType::None;

    void Refresh(bool isSelect);
};
