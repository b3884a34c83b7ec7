// One of the two heroes who go into battle or come out of it: his level, his power, and the experience that he wins.
#pragma once
#include "engine/ui/Image.hpp"
#include "engine/ui/Label.hpp"
#include "game/core/constants/UnitType.hpp"
#include "game/items/BaseItem.hpp"
#include "game/ui/widgets/UIProgression.hpp"

struct COMPONENT_BASE(UIVictoryHero, Component) {
    CHILD(Image, imageIcon);
    CHILD(Label, textPower);
    CHILD(Label, textLevel);
    CHILD(UIProgression, progression);
    CHILD(Label, textExpReward);

    void SetData(UnitType unitType);                   // None: that place is empty
    void ShowFXProgression(const BaseItems& rewards);  // the rewards have been granted
    void ShowPower();                                  // a level or new equipment has changed it

private:
    void ShowLevel();
    UnitType hero = UnitType::None;
    int power = 0;  // when it was first shown
};
