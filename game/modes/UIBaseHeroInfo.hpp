// A small card of one of the player's heroes: model, name, level and class.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/ui/widgets/UIHero.hpp"

struct COMPONENT_BASE(UIBaseHeroInfo, Component) {
    PART(UIHero, hero);
    CHILD(Label, textName);
    CHILD(Label, textLevel);
    CHILD(Label, textInfo);
    CHILD(Image, heroClass);

    void SetData(UnitType unitType);
    void SetActiveText(bool isActive);  // shows or hides the names of hero and class; level and class icon stay
};
